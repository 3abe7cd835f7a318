#pragma once
#include <memory>
#include <string>

#include "engine/core/Callback.h"

// The store's sheet on which players rate the game without leaving it.
class ReviewService
{
public:
    // The one that the settings name.
    static std::unique_ptr<ReviewService> Create();
    virtual ~ReviewService() = default;

    // Answers whether it went well, and what the launch needs.
    virtual void RequestReviewFlow(Callback<bool, const std::string&> onEnd) = 0;
    // The sheet is shown and has been closed. Whether the player has rated stays the store's secret.
    virtual void LaunchReviewFlow(const std::string& reviewInfo, Callback<bool> onEnd) = 0;
};
