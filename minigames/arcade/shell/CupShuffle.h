#pragma once
#include <vector>

enum class MinigameShellCupShuffleTypes
{
    ShuffleThreeRandomCups,
    RotateCups,
    SwapRemainingCups
};

// How a cup comes to another place of the row.
struct CupTravel
{
    enum Way
    {
        Slides,
        FliesOver,
        FliesUnder
    };

    int from = 0;
    int to = 0;
    Way way = Slides;
};

// One move of the shuffle: all of its cups travel at once.
class CupShuffle
{
public:
    static std::vector<CupTravel> PlanMove(int cupCount);

    // For the row 0, 1, 2, ...: never the same row again.
    static std::vector<int> ShuffleCupList(MinigameShellCupShuffleTypes cupShuffleType, int cupCount);
    static std::vector<CupTravel> ChooseWays(MinigameShellCupShuffleTypes cupShuffleType,
                                             const std::vector<int>& newOrder);
};
