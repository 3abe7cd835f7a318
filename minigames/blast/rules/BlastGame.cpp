#include "minigames/blast/rules/BlastGame.h"

#include <algorithm>

namespace
{
constexpr int ColorCount = 7;
constexpr int PlacementsOfCombo = 3;
constexpr int EmptyBoardBonus = 50;

MinigameBlastBlockTypes& At(BlastCells& cells, BlockCell cell)
{
    return cells[static_cast<std::size_t>(cell.row)][static_cast<std::size_t>(cell.column)];
}

template <class Action>
void ForEachCell(Action act)
{
    for (int row = 0; row < BlastGame::Size; ++row)
        for (int column = 0; column < BlastGame::Size; ++column)
            act(BlockCell{column, row});
}
} // namespace

BlockBoard BlastGame::Board() const
{
    BlockBoard board(Size, Size);
    ForEachCell([&](BlockCell cell)
    {
        if (_cells[static_cast<std::size_t>(cell.row)][static_cast<std::size_t>(cell.column)] != MinigameBlastBlockTypes::None)
            board.Fill(cell);
    });
    return board;
}

bool BlastGame::Fits(int place, BlockCell corner) const
{
    if (!PieceAt(place))
        return false;
    const BlockShape& shape = BlockShapes::Of(PieceAt(place)->type);
    return Board().Fits(shape, corner) && _closed.Fits(shape, corner);
}

bool BlastGame::FitsSomewhere(int place) const
{
    return PieceAt(place) && Board().FitsSomewhere(BlockShapes::Of(PieceAt(place)->type));
}

bool BlastGame::HasPieces() const
{
    return std::ranges::any_of(_pieces, [](const auto& piece) { return piece.has_value(); });
}

bool BlastGame::IsLost() const
{
    return HasPieces() && !FitsSomewhere(0) && !FitsSomewhere(1) && !FitsSomewhere(2);
}

int BlastGame::Place(int place, BlockCell corner)
{
    const BlastPiece piece = *PieceAt(place);
    _pieces[static_cast<std::size_t>(place)].reset();
    _dealer.AddPieceTypeToSpawnablePieceTypeList(piece.type);
    const BlockShape& shape = BlockShapes::Of(piece.type);
    for (const BlockCell cell : shape.cells)
        At(_cells, corner + cell) = piece.color;
    if (++_placedPieceCountSinceLastMatch > PlacementsOfCombo)
        MatchComboCount = 0;
    return static_cast<int>(shape.cells.size());
}

std::optional<BlastClear> BlastGame::ClearFullLines(MinigameBlastBlockTypes color)
{
    const BlockBoard::Lines lines = Board().FullLines();
    const int count = lines.Count();
    if (count == 0)
        return {};
    ForEachCell([&](BlockCell cell)
    {
        if (lines.Hold(cell))
            At(_cells, cell) = MinigameBlastBlockTypes::None;
    });
    _placedPieceCountSinceLastMatch = 0;
    const int combo = ++MatchComboCount;
    const int points = 10 * count * std::max(1, count - 1) * combo;
    return BlastClear{.color = color,
                      .lines = lines,
                      .combo = combo,
                      .shownPoints = points,
                      .points = points + (Board().IsEmpty() ? EmptyBoardBonus : 0),
                      .crystals = 4 * count + 5 * (count - 1) + 5 * (combo - 1)};
}

// No two alike are on offer.
MinigameBlastBlockTypes BlastGame::FreeColor() const
{
    std::vector<MinigameBlastBlockTypes> free;
    for (int i = 1; i <= ColorCount; ++i)
    {
        const auto color = static_cast<MinigameBlastBlockTypes>(i);
        if (std::ranges::none_of(_pieces, [color](const auto& piece) { return piece && piece->color == color; }))
            free.push_back(color);
    }
    return free[std::min(free.size() - 1, static_cast<std::size_t>(_random() * static_cast<float>(free.size())))];
}

void BlastGame::Offer(int place, BlockPieceTypes type)
{
    auto& piece = _pieces[static_cast<std::size_t>(place)];
    piece.reset();
    if (BlockShapes::Exists(type))
        piece = BlastPiece{type, FreeColor()};
}

void BlastGame::Deal()
{
    for (int place = 0; const BlockPieceTypes type : _dealer.FindBundle(Board()))
        Offer(place++, type);
}

// New shapes, the first of them one that fits. If nothing fits, an old one that did comes back.
void BlastGame::Shuffle()
{
    BlockPieceTypes backup = BlockPieceTypes::None;
    std::vector<BlockPieceTypes> old;
    for (int place = 0; place < Places; ++place)
    {
        if (backup == BlockPieceTypes::None && FitsSomewhere(place))
            backup = PieceAt(place)->type;
        if (PieceAt(place))
            old.push_back(PieceAt(place)->type);
    }
    _pieces = {};
    _dealer.ResetSpawnablePieceTypeList();
    for (const BlockPieceTypes type : old)
        _dealer.RemovePieceTypeFromSpawnablePieceTypeList(type);

    const BlockPieceTypes helper = _dealer.FindPlaceableHelper(Board());
    const BlastDealer::Bundle bundle = _dealer.CreateRandomBundle();
    Offer(0, helper != BlockPieceTypes::None ? helper : bundle[0]);
    Offer(1, bundle[1]);
    Offer(2, bundle[2]);
    if (IsLost() && backup != BlockPieceTypes::None)
        Offer(0, backup);
}

void BlastGame::DealAfterRevive()
{
    _pieces = {};
    _dealer.ResetSpawnablePieceTypeList();
    const BlockPieceTypes helper = _dealer.FindMatchableHelper(Board());
    Offer(0, BlockPieceTypes::SingleBlock);
    Offer(1, helper != BlockPieceTypes::None ? helper : _dealer.CreateRandomBundle()[0]);
    Offer(2, BlockPieceTypes::SingleBlock);
}

void BlastGame::Clear()
{
    _cells = {};
    _pieces = {};
    _closed = BlockBoard(Size, Size);
    MatchComboCount = 0;
    _placedPieceCountSinceLastMatch = 0;
}

void BlastGame::PutBlock(BlockCell cell, MinigameBlastBlockTypes color)
{
    const BlockBoard board = Board();
    if (board.Contains(cell) && !board.IsFilled(cell))
        At(_cells, cell) = color;
}

void BlastGame::PutPiece(int place, BlockPieceTypes type)
{
    if (place >= 0 && place < Places && !PieceAt(place))
        Offer(place, type);
}
