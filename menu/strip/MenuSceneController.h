#pragma once
#include "engine/ui/Text.h"

// What every visit to the menu begins with, and the way on to the game.
class MenuSceneController : public Component
{
public:
    // Set by the scene.
    Ref<Text> _highscoreText;

    void OnPlayButtonClicked();

protected:
    void OnStart() override;
};
