#pragma once
#include <optional>

#include "minigames/zazuzoz/rules/ZazuzozDealer.h"
#include "minigames/zazuzoz/rules/ZazuzozMatches.h"

struct ZazuzozClear
{
    std::vector<ZazuzozMatches::Match> matches;
    int streak = 0; // clears in a row, this one included
    int points = 0; // besides those of the placed blocks
    int crystals = 0;
};

struct ZazuzozFall
{
    BlockCell from;
    BlockCell to;
};

// The game without its looks. What a move changes is changed when it returns, so the next piece needn't wait.
class ZazuzozGame
{
public:
    static constexpr int Places = 3;

    explicit ZazuzozGame(std::function<float()> random) : _dealer(std::move(random)) {}

    const BlockBoard& Board() const { return _board; }
    BlockPieceTypes PieceAt(int place) const { return _pieces[static_cast<std::size_t>(place)]; } // None: it is placed

    bool Fits(int place, BlockCell corner) const;
    bool FitsSomewhere(int place) const;
    bool HasPieces() const;
    bool IsLost() const; // something is offered, and nothing of it fits

    // The piece must fit. Each of its blocks is worth a point. A move that clears nothing ends the streak.
    std::optional<ZazuzozClear> Place(int place, BlockCell corner);

    void Deal();
    void Shuffle();
    void DealAfterRevive();

    // The magnet: blocks fall as far as they can, and what is full then is cleared once.
    std::vector<ZazuzozFall> ShiftDownBlocks();
    std::optional<ZazuzozClear> ClearMatches();

    // Of a saved game. What can't be is left out.
    void PutBlock(BlockCell cell);
    void PutPiece(int place, BlockPieceTypes type);

    int MatchStreakCount = 0;

private:
    void Offer(const ZazuzozDealer::Set& set);

    BlockBoard _board{ZazuzozMatches::Size, ZazuzozMatches::Size};
    std::array<BlockPieceTypes, Places> _pieces{};
    ZazuzozDealer _dealer;
};
