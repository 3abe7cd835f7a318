#pragma once
#include <optional>

#include "minigames/blockpuzzle/rules/BlockPuzzleGame.h"
#include "minigames/zazuzoz/rules/ZazuzozDealer.h"
#include "minigames/zazuzoz/rules/ZazuzozMatches.h"

struct ZazuzozClear
{
    std::vector<ZazuzozMatches::Match> matches;
    int streak = 0; // clears in a row, this one included
    int points = 0; // besides those of the placed blocks
    int crystals = 0;
};

// The game without its looks. What a move changes is changed when it returns, so the next piece needn't wait.
class ZazuzozGame : public BlockPuzzleGame
{
public:
    explicit ZazuzozGame(std::function<float()> random)
        : BlockPuzzleGame(ZazuzozMatches::Size, ZazuzozMatches::Size), _dealer(std::move(random))
    {
    }

    // The piece must fit. Each of its blocks is worth a point. A move that clears nothing ends the streak.
    std::optional<ZazuzozClear> Place(int place, BlockCell corner);

    void SpawnPieces() override;
    void ShufflePieces() override;
    void SpawnPiecesAfterRevive();

    // The magnet: blocks fall as far as they can, and what is full then is cleared once.
    std::vector<BlockFall> ShiftDownBlocks() override { return _board.ShiftDownBlocks(); }
    std::optional<ZazuzozClear> ClearMatches();

    void PutBlock(BlockCell cell);

    void Clear() override;

    int MatchStreakCount = 0;
    int OccuredAssistCount = 0; // revives that brought pieces which help

private:
    void Offer(const ZazuzozDealer::Set& set);

    ZazuzozDealer _dealer;
};
