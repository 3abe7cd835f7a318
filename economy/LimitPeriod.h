#pragma once
#include <algorithm>
#include <cstdint>

#include "backend/records/StoredInt.h"

// The time for which a limit holds: of crystals, gifts or claims. Its end stands in the player record.
// It runs, then it is finished, and the first who asks after that starts the next one.
class LimitPeriod
{
public:
    static int RemainingSeconds(int end, int now)
    {
        // On 19 January 2038 an end that is hours away no longer fits into 32 bits: it stands there as a time long past.
        constexpr int64_t wrapped = int64_t{1} << 32;
        const int64_t seconds = end + wrapped - now;
        return seconds <= LongestPeriod ? static_cast<int>(seconds) : std::max(0, Difference(end, now));
    }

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

private:
    static constexpr int LongestPeriod = 24 * 60 * 60;
};
