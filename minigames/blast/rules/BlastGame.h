#pragma once
#include <optional>

#include "minigames/blast/rules/BlastDealer.h"
#include "minigames/blockpuzzle/rules/BlockPuzzleGame.h"

enum class MinigameBlastBlockTypes : int32_t
{
    None,
    Blue,
    Green,
    Purple,
    Red,
    Yellow,
    Cyan,
    Orange
};

struct BlastClear
{
    MinigameBlastBlockTypes color{}; // of the piece that completed the lines
    BlockBoard::Lines lines;
    int combo = 0;       // clears in a row, this one included
    int shownPoints = 0; // without the bonus
    int points = 0;
    int crystals = 0;
};

// The game without its looks. What a move changes is changed when it returns, so the game can be saved at any moment.
class BlastGame : public BlockPuzzleGame
{
public:
    static constexpr int Size = 8;

    explicit BlastGame(std::function<float()> random)
        : BlockPuzzleGame(Size, Size), _random(random), _dealer(std::move(random))
    {
    }

    MinigameBlastBlockTypes ColorAt(BlockCell cell) const; // None: it is free
    MinigameBlastBlockTypes ColorOf(int place) const { return _pieceColors[static_cast<std::size_t>(place)]; }

    // The piece must fit. Its blocks are worth a point each; then the lines that are full are cleared.
    int Place(int place, BlockCell corner);
    std::optional<BlastClear> ClearFullLines(MinigameBlastBlockTypes color = {});

    void SpawnPieces() override;
    void ShufflePieces() override;
    std::vector<BlockFall> ShiftDownBlocks() override;
    void SpawnPiecesAfterRevive();

    void Clear() override;
    void Offer(int place, BlockPieceTypes type, MinigameBlastBlockTypes color);

    // Of a saved game. What can't be is left out.
    void PutBlock(BlockCell cell, MinigameBlastBlockTypes color);
    void PutPiece(int place, BlockPieceTypes type) override;

    int MatchComboCount = 0;

private:
    MinigameBlastBlockTypes GetRandomBlockType() const;
    void Offer(int place, BlockPieceTypes type);

    std::array<std::array<MinigameBlastBlockTypes, Size>, Size> _colors{}; // [row][column], of the filled cells
    std::array<MinigameBlastBlockTypes, Places> _pieceColors{};
    int _placedPieceCountSinceLastMatch = 0;
    std::function<float()> _random;
    BlastDealer _dealer;
};
