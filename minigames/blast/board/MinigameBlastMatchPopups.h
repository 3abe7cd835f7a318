#pragma once
#include "engine/scene/Component.h"
#include "minigames/blast/rules/BlastGame.h"

// The words and numbers that a clear leaves over the board.
class MinigameBlastMatchPopups : public Component
{
public:
    void ShowClear(const BlastClear& clear, Vector2 place);

protected:
    void OnStart() override;

private:
    void ShowComboPopup(const BlastClear& clear, Vector2 place);
    void ShowScorePopup(const BlastClear& clear, Vector2 place, bool isAfterCombo);
    void ShowReactionPopup(const BlastClear& clear, Vector2 place, bool isAfterCombo);
};
