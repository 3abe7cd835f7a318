#pragma once
#include <string>
#include <vector>

#include "engine/ui/Text.h"
#include "foundation/ui/kit/ProgressBar.h"

// A loading word with running dots, and a bar that creeps towards its end until the next scene comes.
class LoadingUI : public Component
{
public:
    // Set by the template.
    Ref<ProgressBar> _loadingBar;
    std::vector<Ref<Text>> _loadingBarPercentageTexts;
    std::vector<Ref<Text>> _loadingTexts;

protected:
    void OnStart() override;

private:
    Routine RunTextSequence();
    void StartBarSequence();
    void FillLoadingBarFast();
    Tween FillTo(float share, float seconds);
    void ShowLoadingText(const std::string& text);
    void ShowPercentage();

    Sequence _barSequence;
};
