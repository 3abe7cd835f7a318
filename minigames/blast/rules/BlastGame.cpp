/*
 * Keeps the rules' state of one game: colors laid over the filled cells, colors of the pieces on
 * offer, the combo and the pieces placed since the last clear. A move is Place followed by
 * ClearFullLines; the first fills cells and may end a combo, the second empties lines and works
 * out the reward. Spawning, shuffling and reviving refill the offer through the dealer. Clearing
 * doesn't touch the color table, so a color counts only while the board says that its cell is
 * filled.
 */
#include "minigames/blast/rules/BlastGame.h"

#include <algorithm>

namespace
{
constexpr int ColorCount = 7;
constexpr int PlacementsOfCombo = 3;
constexpr int EmptyBoardBonus = 50;

template <class Colors>
auto& At(Colors& colors, BlockCell cell)
{
    return colors[static_cast<std::size_t>(cell.row)][static_cast<std::size_t>(cell.column)];
}
} // namespace

MinigameBlastBlockTypes BlastGame::ColorAt(BlockCell cell) const
{
    return _board.IsFilled(cell) ? At(_colors, cell) : MinigameBlastBlockTypes::None;
}

int BlastGame::Place(int place, BlockCell corner)
{
    // Taking the piece leaves its entry in _pieceColors, which is why ColorOf(place) still works
    // further down.
    const BlockPieceTypes type = TakePiece(place);
    // A shuffle may have barred this shape; once placed, it can be drawn again.
    _dealer.AddPieceTypeToSpawnablePieceTypeList(type);
    const BlockShape& shape = BlockShapes::Of(type);
    for (const BlockCell cell : shape.cells)
        PutBlock(corner + cell, ColorOf(place));
    // The combo survives three pieces without a clear. The fourth resets it here, before
    // ClearFullLines runs, so if that piece does clear, it starts again at combo 1.
    if (++_placedPieceCountSinceLastMatch > PlacementsOfCombo)
        MatchComboCount = 0;
    return static_cast<int>(shape.cells.size());
}

std::optional<BlastClear> BlastGame::ClearFullLines(MinigameBlastBlockTypes color)
{
    const BlockBoard::Lines lines = _board.FindMatches();
    const int count = lines.Count();
    if (count == 0)
        return {};
    // Must come before the bonus is decided below, as IsEmpty has to see the board without these
    // lines.
    _board.Clear(lines);
    _placedPieceCountSinceLastMatch = 0;
    const int combo = ++MatchComboCount;
    // At combo 1, one line gives 10, two give 20, three 60 and four 120. Three lines at combo 2
    // give 10 * 3 * 2 * 2 = 120 points, and 12 + 10 + 5 = 27 crystals.
    const int points = 10 * count * std::max(1, count - 1) * combo;
    return BlastClear{.color = color,
                      .lines = lines,
                      .combo = combo,
                      .shownPoints = points,
                      .points = points + (_board.IsEmpty() ? EmptyBoardBonus : 0),
                      .crystals = 4 * count + 5 * (count - 1) + 5 * (combo - 1)};
}

// No two alike are on offer.
MinigameBlastBlockTypes BlastGame::GetRandomBlockType() const
{
    std::vector<MinigameBlastBlockTypes> free;
    for (int i = 1; i <= ColorCount; ++i)
    {
        const auto color = static_cast<MinigameBlastBlockTypes>(i);
        bool isOffered = false;
        for (int place = 0; place < Places; ++place)
            isOffered = isOffered || (PieceAt(place) != BlockPieceTypes::None && ColorOf(place) == color);
        if (!isOffered)
            free.push_back(color);
    }
    // Places must stay below ColorCount: then a color is always free, and size() - 1 can't wrap
    // around.
    return free[std::min(free.size() - 1, static_cast<std::size_t>(_random() * static_cast<float>(free.size())))];
}

void BlastGame::Offer(int place, BlockPieceTypes type)
{
    // The old piece goes first, so its color is free for the new one. A type that doesn't exist
    // leaves the place empty.
    TakePiece(place);
    if (BlockShapes::Exists(type))
        Offer(place, type, GetRandomBlockType());
}

void BlastGame::Offer(int place, BlockPieceTypes type, MinigameBlastBlockTypes color)
{
    _pieces[static_cast<std::size_t>(place)] = type;
    _pieceColors[static_cast<std::size_t>(place)] = color;
}

void BlastGame::SpawnPieces()
{
    for (int place = 0; const BlockPieceTypes type : _dealer.StartFindBundleAlgorithm(_board))
        Offer(place++, type);
}

// New shapes, the first of them one that fits. If nothing fits, an old one that did comes back.
void BlastGame::ShufflePieces()
{
    BlockPieceTypes backup = BlockPieceTypes::None;
    for (int place = 0; place < Places && backup == BlockPieceTypes::None; ++place)
        if (IsPiecePlaceable(place))
            backup = PieceAt(place);
    _dealer.ResetSpawnablePieceTypeList();
    // The exchange empties the offer and hands over the old shapes. They stay barred until the
    // next reset, or until such a piece is placed.
    for (const BlockPieceTypes type : std::exchange(_pieces, {}))
        _dealer.RemovePieceTypeFromSpawnablePieceTypeList(type);

    const BlockPieceTypes helper = _dealer.FindPlaceableHelper(_board);
    const BlastDealer::Bundle bundle = _dealer.CreateRandomBundle();
    Offer(0, helper != BlockPieceTypes::None ? helper : bundle[0]);
    Offer(1, bundle[1]);
    Offer(2, bundle[2]);
    if (IsLost() && backup != BlockPieceTypes::None)
        Offer(0, backup);
}

std::vector<BlockFall> BlastGame::ShiftDownBlocks()
{
    std::vector<BlockFall> falls = _board.ShiftDownBlocks();
    // Follows the board's order of falls: a color must be read before another fall writes to its
    // cell.
    for (const BlockFall& fall : falls)
        At(_colors, fall.to) = At(_colors, fall.from);
    return falls;
}

void BlastGame::SpawnPiecesAfterRevive()
{
    // Emptied first, so the old pieces' colors don't limit the choice for the new ones.
    _pieces = {};
    _dealer.ResetSpawnablePieceTypeList();
    const BlockPieceTypes helper = _dealer.FindMatchableHelper(_board);
    Offer(0, BlockPieceTypes::SingleBlock);
    Offer(1, helper != BlockPieceTypes::None ? helper : _dealer.CreateRandomBundle()[0]);
    Offer(2, BlockPieceTypes::SingleBlock);
}

void BlastGame::Clear()
{
    BlockPuzzleGame::Clear();
    MatchComboCount = 0;
    _placedPieceCountSinceLastMatch = 0;
}

void BlastGame::PutBlock(BlockCell cell, MinigameBlastBlockTypes color)
{
    // The first block in a cell wins. The bounds check also protects the index into _colors.
    if (!_board.Contains(cell) || _board.IsFilled(cell))
        return;
    _board.Fill(cell);
    At(_colors, cell) = color;
}

void BlastGame::PutPiece(int place, BlockPieceTypes type)
{
    if (place >= 0 && place < Places && PieceAt(place) == BlockPieceTypes::None)
        Offer(place, type);
}
