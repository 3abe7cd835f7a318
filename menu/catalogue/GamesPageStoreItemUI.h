#pragma once
#include "engine/scene/Template.h"
#include "engine/ui/Controls.h"
#include "foundation/types/MinigameTypes.h"

// A game in the list of all: it can be played, or fetched first.
class GamesPageStoreItemUI : public Component
{
public:
    // Set by the template.
    MinigameTypes _minigameType{};
    Ref<Button> _playButton;
    Ref<Button> _downloadButton;
    Ref<Text> _gameNumberText;

    void SetInstalled(bool isInstalled)
    {
        _playButton->Object().SetActive(isInstalled);
        _downloadButton->Object().SetActive(!isInstalled);
    }
    void SetGameNumberText(int gameNumber) { _gameNumberText->SetText(std::to_string(gameNumber)); }
};
