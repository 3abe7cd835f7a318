#pragma once
#include <algorithm>
#include <utility>

#include "foundation/util/CommonUtil.h"

// How long to wait before the next attempt: not at all at first, and longer with every failure in a row.
class BackOff
{
public:
    // Returns how many seconds it lasts.
    float BeginWait()
    {
        if (std::exchange(_isNextAtOnce, false))
        {
            _failCount = std::max(0, _failCount - 1);
            _waitTime = 0;
        }
        return _waitTime;
    }

    void OnFailed()
    {
        ++_failCount;
        _waitTime = static_cast<float>(CommonUtil::CalculateFibonacciWithAddValue(_failCount, 1));
    }
    // Somebody waits: the next attempt comes at once, also after one under way that fails. If it fails too, the wait
    // begins anew, no longer than before and for seconds only: whoever waits on a page may touch nothing more.
    void EndWait()
    {
        constexpr int mostFailures = 7;
        _failCount = std::min(_failCount, mostFailures);
        _isNextAtOnce = true;
    }
    void Reset() { *this = {}; }

private:
    int _failCount = 0;
    float _waitTime = 0;
    bool _isNextAtOnce = false;
};
