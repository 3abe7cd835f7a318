#pragma once
#include <algorithm>

#include "backend/records/StoredInt.h"

// The time for which a limit holds: of crystals, gifts or claims. Its end stands in the player record.
// It runs, then it is finished, and the first who asks after that starts the next one.
class LimitPeriod
{
public:
    static int RemainingSeconds(int end, int now) { return std::max(0, Difference(end, now)); }

    // `startNext` moves the end on, so it is called once for each period that has ended.
    template <class StartNext>
    static bool IsFinished(int remainingSeconds, bool mayStartNext, StartNext startNext)
    {
        if (remainingSeconds > 0)
            return false;
        if (mayStartNext)
            startNext();
        return true;
    }
};
