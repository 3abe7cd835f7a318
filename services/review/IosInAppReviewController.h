#pragma once
#include "engine/scene/Component.h"

// Unused: the same on iOS, where this game doesn't run yet.
class IosInAppReviewController : public Component
{
};

class NativeReviewRequest
{
public:
    static bool RequestReview() { return false; }
};
