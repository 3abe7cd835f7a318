#pragma once
#include <vector>

#include "engine/ui/Text.h"
#include "minigames/solitaire/screens/SolitaireScreen.h"
#include "minigames/solitaire/statistics/GameStatsInfoController.h"

// The player's best games by day, week, month and year, and of all time.
class MinigameSolitaireStatsUI : public SolitaireScreen
{
public:
    struct Row
    {
        GameStatsInfoTypes period;
        Ref<Text> bestScoreText;
        Ref<Text> bestMovesText;
        Ref<Text> bestTimeText;
    };

    // Set by the template.
    std::vector<Row> _rows;

    void ShowUI();
    void HideUI() { Close(); }

    void OnCloseButtonClicked() override;
    void OnDoneButtonClicked() { OnCloseButtonClicked(); }
    void OnResetDataButtonClicked();

protected:
    void OnCreate() override;

private:
    void FillRows();

    Ref<GameStatsInfoController> _gameStatsInfoController;
};

extern const Template MinigameSolitaireStatsTemplate;
