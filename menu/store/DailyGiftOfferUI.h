#pragma once
#include "backend/records/DailyGifts.h"
#include "foundation/ui/widgets/CountdownUI.h"

class DailyGiftController;

// One of the daily gifts: it can be taken, or counts down to the next one.
class DailyGiftOfferUI : public Component
{
public:
    // Set by the template.
    DailyGiftTypes _dailyGiftType{};
    Ref<SceneObject> _claimButton; // while the gift can be taken
    Ref<SceneObject> _timer;       // afterwards
    Ref<CountdownUI> _countdown;
    Ref<Text> _remainingUsagesCountText; // in a badge; optional

    void ArrangeAppropriateUI();

protected:
    void OnStart() override;

private:
    Ref<DailyGiftController> _dailyGiftController;
};
