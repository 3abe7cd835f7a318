#pragma once
#include "economy/widgets/CurrencyBar.h"
#include "engine/ui/Controls.h"

// The player's gold over a game, while something is sold for it. Whoever opens a popup that sells shows the bar,
// and hides it at the end.
class MinigameGoldBarUI : public CurrencyBar
{
public:
    // Set by the template. Both may be missing.
    Ref<Button> _addButton;
    Ref<Image> _addImage;

    Event<> OnAddButtonClicked;

    void SetAddImageStatus(bool isShown);
    void SetAddButtonInteractableStatus(bool isInteractable);

    void SetGoldBarFreezeStatus(bool freezeStatus) { SetFreezeStatus(freezeStatus); }
    void CollectGold(bool showCollectAmountText, Vector2 collectStartPos = {}, Callback<> onCollectComplete = {})
    {
        Collect(showCollectAmountText, collectStartPos, std::move(onCollectComplete));
    }
    void SetGoldText(int goldAmount) { Icons->SetNumber(goldAmount); }
};
