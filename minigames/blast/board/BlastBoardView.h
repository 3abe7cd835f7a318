#pragma once
#include <optional>

#include "engine/render/SpriteView.h"
#include "engine/scene/Component.h"
#include "minigames/blast/rules/BlastGame.h"

// A piece that would come to lie on the board.
struct BlastLanding
{
    BlastPiece piece;
    BlockCell corner;
    BlockBoard::Lines lines; // that it would fill

    bool Covers(BlockCell cell) const;
};

// Shows the blocks of the board, and what a held piece would do to them.
class BlastBoardView : public Component
{
public:
    void Show(const BlastCells& cells, const std::optional<BlastLanding>& landing = {});
    void ShowFull(const BlastCells& cells, const BlastLanding& landing); // it has landed; its lines are about to go
    void Burst(const BlockBoard::Lines& lines, MinigameBlastBlockTypes color);

protected:
    void OnCreate() override;

private:
    std::vector<Ref<SpriteView>> _blocks; // row by row
};
