#include "minigames/arcade/shell/CupShuffle.h"

#include <algorithm>
#include <cstdlib>
#include <numeric>

#include "foundation/util/CommonUtil.h"

using enum MinigameShellCupShuffleTypes;

namespace
{
bool Chance(float share) { return Random::Value() < share; }

int TakeRandom(std::vector<int>& pool)
{
    const int index = Random::Range(0, static_cast<int>(pool.size()));
    const int taken = pool[index];
    pool.erase(pool.begin() + index);
    return taken;
}

void ShuffleThree(std::vector<int>& row)
{
    std::vector<int> places(row.size());
    std::iota(places.begin(), places.end(), 0);
    places = CommonUtil::GetRandomElementsFromList(places, 3);

    std::vector<int> cups;
    for (const int place : places)
        cups.push_back(row[place]);
    CommonUtil::ShuffleList(cups);
    for (size_t i = 0; i < places.size(); ++i)
        row[places[i]] = cups[i];
}

// All from one cup on to the right end, by one place.
void Rotate(std::vector<int>& row)
{
    const auto first = row.begin() + Random::Range(0, static_cast<int>(row.size()));
    std::rotate(first, Chance(0.5f) ? row.end() - 1 : first + 1, row.end());
}

// Two neighbours, then any others that remain.
void SwapRemainingElements(std::vector<int>& row)
{
    std::vector<int> pool = row;
    const int first = Random::Range(0, static_cast<int>(pool.size()) - 1);
    std::swap(row[first], row[first + 1]);
    pool.erase(pool.begin() + first, pool.begin() + first + 2);
    while (pool.size() >= 2)
    {
        const int one = TakeRandom(pool);
        const int other = TakeRandom(pool);
        std::iter_swap(std::ranges::find(row, one), std::ranges::find(row, other));
    }
}

MinigameShellCupShuffleTypes RandomType()
{
    constexpr float otherTypesChance = 0.35f;
    if (!Chance(otherTypesChance))
        return ShuffleThreeRandomCups;
    return Chance(0.5f) ? RotateCups : SwapRemainingCups;
}

// Decides for the cups of a move, from left to right, who slides and who flies.
class WayChooser
{
public:
    WayChooser(MinigameShellCupShuffleTypes type, const std::vector<int>& newOrder);
    std::vector<CupTravel> Choose();

private:
    bool IsSliding(int cup) const;
    bool IsSlidingInRotation(int cup) const { return (Distance(cup) == 1) != _doNeighboursFly; }
    bool IsSlidingPastOthers(int cup) const;
    int Distance(int cup) const { return std::abs(_target[cup] - cup); }
    int Side(int cup) const { return _target[cup] < cup ? -1 : 1; }
    bool IsBetween(int place, int cup) const;

    MinigameShellCupShuffleTypes _type;
    std::vector<int> _target; // of each cup
    std::vector<bool> _isSliding;
    bool _doNeighboursFly = Chance(0.5f);
    bool _doRightBoundFlyOver = Chance(0.5f);
};

WayChooser::WayChooser(MinigameShellCupShuffleTypes type, const std::vector<int>& newOrder)
    : _type(type), _target(newOrder.size()), _isSliding(newOrder.size())
{
    for (int place = 0; const int cup : newOrder)
        _target[cup] = place++;
}

std::vector<CupTravel> WayChooser::Choose()
{
    std::vector<CupTravel> travels;
    for (int cup = 0; cup < static_cast<int>(_target.size()); ++cup)
    {
        if (_target[cup] == cup)
            continue;
        _isSliding[cup] = IsSliding(cup);
        const bool isOver = (Side(cup) > 0) == _doRightBoundFlyOver;
        const auto flight = isOver ? CupTravel::FliesOver : CupTravel::FliesUnder;
        travels.push_back({cup, _target[cup], _isSliding[cup] ? CupTravel::Slides : flight});
    }
    return travels;
}

bool WayChooser::IsSliding(int cup) const
{
    const bool isNeighbourSwap = cup > 0 && _target[cup] == cup - 1 && _target[cup - 1] == cup;
    if (isNeighbourSwap)
        return _isSliding[cup - 1];
    return _type == RotateCups ? IsSlidingInRotation(cup) : IsSlidingPastOthers(cup);
}

bool WayChooser::IsSlidingPastOthers(int cup) const
{
    for (int other = 0; other < static_cast<int>(_target.size()); ++other)
    {
        if (other == cup)
            continue;
        if (_type == SwapRemainingCups && Distance(cup) > 1)
            return false;
        if (_type == SwapRemainingCups && Distance(cup) < Distance(other) && Side(cup) == Side(other))
            return true;
        const bool isInTheWay = _target[other] == other && IsBetween(other, cup);
        if (isInTheWay || (_target[cup] < _target[other] && _isSliding[other]))
            return false;
    }
    return !Chance(0.5f);
}

bool WayChooser::IsBetween(int place, int cup) const
{
    return std::min(cup, _target[cup]) < place && place < std::max(cup, _target[cup]);
}
} // namespace

std::vector<CupTravel> CupShuffle::PlanMove(int cupCount)
{
    const MinigameShellCupShuffleTypes type = RandomType();
    return ChooseWays(type, ShuffleCupList(type, cupCount));
}

std::vector<int> CupShuffle::ShuffleCupList(MinigameShellCupShuffleTypes cupShuffleType, int cupCount)
{
    std::vector<int> before(cupCount);
    std::iota(before.begin(), before.end(), 0);
    std::vector<int> row = before;
    while (row == before && cupCount > 1)
    {
        if (cupShuffleType == ShuffleThreeRandomCups)
            ShuffleThree(row);
        else if (cupShuffleType == RotateCups)
            Rotate(row);
        else
            SwapRemainingElements(row);
    }
    return row;
}

std::vector<CupTravel> CupShuffle::ChooseWays(MinigameShellCupShuffleTypes cupShuffleType,
                                              const std::vector<int>& newOrder)
{
    return WayChooser(cupShuffleType, newOrder).Choose();
}
