#include "minigames/arcade/dunk/scene/DunkLevels.h"

#include "engine/core/Random.h"

namespace
{
struct Phase
{
    int firstLevel;
    std::vector<int> hoopCounts;
};

const std::vector<Phase>& Phases()
{
    static const std::vector<Phase> phases = {
        {1, {1}},
        {2, {2}},
        {3, {3}},
        {7, {3, 3, 4, 4}},
        {24, {3, 3, 4, 4, 5, 5}},
        {51, {3, 3, 4, 4, 5, 5, 6, 6, 7, 7}},
    };
    return phases;
}

int PhaseOf(int level)
{
    int phase = 0;
    while (phase + 1 < static_cast<int>(Phases().size()) && Phases()[phase + 1].firstLevel <= level)
        ++phase;
    return phase;
}
} // namespace

std::vector<DunkLevels::Hoop> DunkLevels::HoopsOf(int level)
{
    constexpr int firstLevelWithMovingHoops = 11;
    bool isOnLeftWall = Random::Value() < 0.5f;
    std::vector<Hoop> hoops(TakeHoopCount(level));
    for (Hoop& hoop : hoops)
    {
        hoop.isOnLeftWall = isOnLeftWall;
        hoop.isMoving = level >= firstLevelWithMovingHoops && Random::Value() < 0.5f;
        hoop.height = Random::Value();
        isOnLeftWall = !isOnLeftWall;
    }
    return hoops;
}

int DunkLevels::TakeHoopCount(int level)
{
    const int phase = PhaseOf(level);
    if (phase != _phase || _hoopCounts.empty())
        _hoopCounts = Phases()[phase].hoopCounts;
    _phase = phase;

    const int index = Random::Range(0, static_cast<int>(_hoopCounts.size()));
    const int hoopCount = _hoopCounts[index];
    _hoopCounts.erase(_hoopCounts.begin() + index);
    return hoopCount;
}
