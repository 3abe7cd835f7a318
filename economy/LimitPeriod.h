#pragma once
#include <algorithm>

// The time for which a limit holds: of crystals, gifts or claims. Its end stands in the player record.
// It runs, then it is finished, and the first who asks after that starts the next one.
class LimitPeriod
{
public:
    static int RemainingSeconds(int end, int now)
    {
        // On 19 January 2038 the end no longer fits into 32 bits: it stands there as a time long past, and so does the
        // clock a little later.
        const int seconds = static_cast<int>(static_cast<unsigned>(end) - static_cast<unsigned>(now));
        return end > now || seconds <= LongestPeriod ? std::max(0, seconds) : 0;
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
