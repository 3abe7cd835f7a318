#pragma once
#include <algorithm>

#include "engine/scene/Component.h"

// Unused: lives for the games. They are switched off: the player always has all of them.
class LifeController : public Component
{
public:
    static constexpr int MaxLife = 5;
    int TimestampUnitFill = CalculateUnitFillTimestamp();

    int GetCurrentLife() const { return MaxLife; }
    bool IsLifeFull() const { return true; }
    bool IsLifeEmpty() const { return false; }

    static int CalculateUnitFillTimestamp() { return 30 * 60; }
    int CalculateTimestampToNextLife() const { return 0; }
    int CalculateTimestampToFullLife() const { return 0; }
    int CalculateTimestampToEndInfiniteLife() const { return 0; }
    // What a change would come to: nothing is added to full lives, and no more than all can be lost.
    int CalculateAppropriateLifeChangeAmount(int changeAmount) const { return std::clamp(changeAmount, -MaxLife, 0); }

    void ChangeLife(int) {}
    void EarnLife(int) {}
    void LooseLife(int) {}
    void FullLife() {}
    void InfiniteLifeWithFullLife(int) {}
    void InfiniteLifeWithoutFullLife(int) {}
};
