/*
 * Plays the store's review sheet without showing one: both steps leave a note and then answer with
 * success or failure.
 */
#include "plugins/providers/SimulatedService.h"
#include "services/review/ReviewService.h"

namespace
{
class SimulatedReview : public ReviewService, SimulatedService
{
public:
    SimulatedReview() : SimulatedService("review") {}

    void RequestReviewFlow(Callback<bool, const std::string&> onEnd) override
    {
        Note("RequestReviewFlow");
        // Success needs a text that isn't empty, because AndroidInAppReviewController takes empty
        // information for a failed preparation.
        Answer([onEnd = std::move(onEnd)](bool isSuccess) { onEnd(isSuccess, isSuccess ? "review" : ""); });
    }

    void LaunchReviewFlow(const std::string&, Callback<bool> onEnd) override
    {
        Note("LaunchReviewFlow");
        Answer(std::move(onEnd));
    }
};
} // namespace

std::unique_ptr<ReviewService> ReviewService::Create()
{
    return std::make_unique<SimulatedReview>();
}
