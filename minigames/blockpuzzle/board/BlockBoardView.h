#pragma once
#include "engine/pool/ObjectPool.h"
#include "engine/render/SpriteView.h"
#include "minigames/blockpuzzle/board/BlockPieceController.h"

// What becomes of a held piece if it is let go where it is.
struct BlockLanding
{
    int place = 0;                 // of the piece, among the offered
    BlockCell corner;              // its lower left, once it rests
    std::vector<BlockCell> clears; // the cells that it would clear, its own among them
    bool isRefused = false;        // it is shown, but the piece goes back
};

// The blocks on the board, a picture for each, and what a held piece would do to them. It shows what it is told.
class BlockBoardView : public Component
{
public:
    // Set by the scene.
    BlockPuzzleSettings Settings;

    void Put(BlockCell cell, const Sprite& picture); // in place of what was there
    void Grow(BlockCell cell, const Sprite& picture);
    void Remove(BlockCell cell);
    void RemoveAll();
    Pooled<SpriteView> Take(BlockCell cell); // the cell is free at once; the taker returns the block to the pool

    // All at once; the cells hold their new blocks from the beginning. The result is the time until the last one lies.
    float Fall(const std::vector<BlockFall>& falls);
    float Drop(const BlockPieceController& piece, BlockCell corner); // its blocks fall from where it is held

    Sprite PictureAt(BlockCell cell) const; // what is seen there now; none without a block

    void ShowLanding(const BlockLanding& landing, const BlockPieceController& piece);
    void HideLanding();
    void HidePlacementPreviews(); // the piece was let go: what it clears keeps its look until it goes

    void Pulse(const std::vector<BlockCell>& cells); // a lesson points at them, until it is called with none

    static float CalculateBlockFallDurationByDistance(float distance);

protected:
    void OnCreate() override;

private:
    struct Cell
    {
        Pooled<SpriteView> block;
        Sprite picture;        // of the block, whatever it shows for now
        Ref<SpriteView> light; // over the cell
    };

    std::size_t IndexOf(BlockCell cell) const { return static_cast<std::size_t>(cell.row * Settings.Columns + cell.column); }
    Cell& At(BlockCell cell) { return _cells[IndexOf(cell)]; }
    Pooled<SpriteView> NewBlock(const Sprite& picture, Vector2 place);
    float FallTo(BlockCell cell);
    void HideMatchPreviews();
    Ref<SpriteView> LightOver(BlockCell cell, const Sprite& picture);

    std::vector<Cell> _cells; // row by row
    std::vector<BlockCell> _landingCells;
    std::vector<BlockCell> _clearedCells;
    std::vector<BlockCell> _pulsingCells;
    Tween _pulse;
};
