#include "engine/app/Rest.h"

#include <algorithm>

#include "engine/core/Attention.h"

double Rest::Length(double now, double secondsUntilTimer) const
{
    if (Attention::IsWanted() || now - _quietSince < QuietSeconds)
        return 0;
    return std::clamp(secondsUntilTimer - Warning, 0.0, LongestSeconds);
}
