#pragma once
#include "engine/ui/Controls.h"

// A line over the table that goes away by itself.
class ShortText : public Component
{
public:
    // Set by the template.
    Ref<UiGroup> Note;
    Ref<Text> Words;

    void Show(const std::string& words); // a further call makes it stay longer

private:
    void Fade(float alpha);

    RoutineHandle _timer;
    Tween _fade;
};
