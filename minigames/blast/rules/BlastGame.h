#pragma once
#include <optional>

#include "minigames/blast/rules/BlastDealer.h"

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

struct BlastPiece
{
    BlockPieceTypes type{};
    MinigameBlastBlockTypes color{};
};

// What lies on the board: the color of each cell's block.
using BlastCells = std::array<std::array<MinigameBlastBlockTypes, 8>, 8>; // [row][column]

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
class BlastGame
{
public:
    static constexpr int Size = 8;
    static constexpr int Places = 3;

    explicit BlastGame(std::function<float()> random) : _random(random), _dealer(std::move(random)) {}

    const BlastCells& Cells() const { return _cells; }
    BlockBoard Board() const;
    const std::optional<BlastPiece>& PieceAt(int place) const { return _pieces[static_cast<std::size_t>(place)]; }

    bool Fits(int place, BlockCell corner) const;
    bool FitsSomewhere(int place) const;
    bool IsLost() const; // something is offered, and nothing of it fits
    bool HasPieces() const;

    // The piece must fit. Its blocks are worth a point each; then the lines that are full are cleared.
    int Place(int place, BlockCell corner);
    std::optional<BlastClear> ClearFullLines(MinigameBlastBlockTypes color = {});

    void Deal();
    void Shuffle();
    void DealAfterRevive();

    // The lesson's board: some cells take no piece.
    void Clear();
    void Close(BlockCell cell) { _closed.Fill(cell); }
    void Offer(int place, BlastPiece piece) { _pieces[static_cast<std::size_t>(place)] = piece; }

    // Of a saved game. What can't be is left out.
    void PutBlock(BlockCell cell, MinigameBlastBlockTypes color);
    void PutPiece(int place, BlockPieceTypes type);

    int MatchComboCount = 0;

private:
    MinigameBlastBlockTypes FreeColor() const;
    void Offer(int place, BlockPieceTypes type);

    BlastCells _cells{};
    BlockBoard _closed{Size, Size};
    std::array<std::optional<BlastPiece>, Places> _pieces;
    int _placedPieceCountSinceLastMatch = 0;
    std::function<float()> _random;
    BlastDealer _dealer;
};
