#pragma once
#include <algorithm>

#include "foundation/util/CommonUtil.h"

// How long to wait before the next attempt: not at all at first, and longer with every failure in a row.
class BackOff
{
public:
    float WaitTime() const { return _waitTime; } // seconds

    void OnFailed()
    {
        ++_failCount;
        _waitTime = static_cast<float>(CommonUtil::CalculateFibonacciWithAddValue(_failCount, 1));
    }
    // One attempt out of turn, at once. If that fails too, the wait begins anew, and is no longer than before.
    void EndWait()
    {
        _failCount = std::max(0, _failCount - 1);
        _waitTime = 0;
    }
    void Reset() { *this = {}; }

private:
    int _failCount = 0;
    float _waitTime = 0;
};
