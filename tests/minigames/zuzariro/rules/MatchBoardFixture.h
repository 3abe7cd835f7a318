#pragma once
#include <gtest/gtest.h>

#include <algorithm>
#include <map>
#include <random>

#include "minigames/zuzariro/rules/Board.h"

// A board that is played without a picture.
class MatchBoardFixture : public testing::Test
{
protected:
    using Type = MinigameSwapPieceTypes;

    int Any(int below) { return std::uniform_int_distribution(0, below - 1)(_random); }

    void Open(const std::vector<SavedPiece>& pieces = {}, int moves = 25)
    {
        _board = std::make_unique<MatchBoard>([this](int below) { return Any(below); });
        _board->Fill(pieces);
        _board->PrepareRound(moves, {{Type::Yellow, 900}, {Type::Red, 900}});
        _board->Start();
    }

    // Without a match and without a hint, but for what is put there.
    static std::vector<SavedPiece> PlainBoard(const std::vector<SavedPiece>& put = {})
    {
        std::vector<SavedPiece> pieces = put;
        for (int y = 0; y < 9; ++y)
            for (int x = 0; x < 9; ++x)
                pieces.push_back({static_cast<Type>(1 + (x + 2 * y) % 5), {x, y}}); // a taken cell is skipped
        return pieces;
    }

    void Play(float seconds)
    {
        for (int i = 0; i < MatchBoard::Steps(seconds); ++i)
        {
            _board->Step();
            for (const BoardEvent& event : _board->TakeEvents())
                ++_told[event.kind];
        }
    }
    // The seconds until it rested.
    float PlayToRest()
    {
        int steps = 0;
        do
            Play(MatchBoard::StepSeconds);
        while (_board->IsInPhase() && ++steps < 60 * 60);
        return static_cast<float>(steps) / 60;
    }
    bool IsFull() const
    {
        if (_board->Pieces().size() != 81)
            return false;
        for (int y = 0; y < 9; ++y)
            for (int x = 0; x < 9; ++x)
            {
                const BoardPiece* piece = _board->At({x, y});
                if (!piece || piece->state != BoardPiece::State::Resting || piece->isMarked ||
                    piece->place != BoardMeasures::PlaceOf({x, y}))
                    return false;
            }
        return true;
    }

    std::mt19937 _random{1};
    std::unique_ptr<MatchBoard> _board;
    std::map<BoardEvent::Kind, int> _told;
};
