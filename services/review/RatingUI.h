#pragma once
#include <vector>

#include "engine/core/Event.h"
#include "foundation/ui/kit/Area.h"

// Five stars to rate the game with. From the moment they are first seen, the player counts as asked. Who likes
// the game is led to the store.
class RatingUI : public Component
{
public:
    static constexpr const char* StoredDay = "rate_us_open_passed_days_until_now"; // when the player was last asked

    // Set by ui::RatingStars.
    std::vector<Ref<Image>> _fillStars;

    Event<> Chosen;   // the screen takes no more input
    Event<> Finished; // and can go

    void OnStarButtonClicked(int starAmount); // 1 to 5
    void OnRateButtonClicked();               // all five
    void FillStars(int starAmount);

protected:
    void OnCreate() override;

private:
    void Rate(int starAmount);
    Routine FinishRating(int starAmount);
};

namespace ui
{
Ref<::RatingUI> RatingStars(const Area& well);
} // namespace ui
