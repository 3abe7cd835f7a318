#pragma once
#include "economy/purchases/offers/SpecialOfferController.h"
#include "engine/core/Vector.h"
#include "engine/scene/SceneObject.h"

// The counter into which a bought offer's gold flies.
class GoldCollector
{
public:
    virtual ~GoldCollector() = default;
    virtual void SetGoldBarFreezeStatus(bool isFrozen) = 0; // it waits for gold that has yet to fly in
    virtual void CollectCoin(int coinAmount, bool showCollectAmountText, Vector2 collectStartPos,
                             Callback<> onCollectComplete) = 0;
};

// Unused: leads to the offer of the season, and hides without one.
class SpecialOfferBarUI : public Component
{
public:
    // Set by the scene.
    Ref<SceneObject> _christmasSpecialOfferParent;
    Ref<SceneObject> _valentinesDaySpecialOfferParent;
    Ref<SceneObject> _halloweenSpecialOfferParent;
    Ref<SceneObject> _easterSpecialOfferParent;
    Ref<GoldCollector> _goldBarUI;
    SpecialOfferTypes _currentSpecialOfferType = SpecialOfferTypes::None;

    void SetSpecialOfferBarStatus(bool isShown) { Object().SetActive(isShown); }
    void CloseAllSpecialOfferParents() { ShowLookOf(SpecialOfferTypes::None); }
    void ArrangeAppropriateUI();
    void OnSpecialOfferButtonClicked() {} // only clicks

protected:
    void OnStart() override;

private:
    void ShowLookOf(SpecialOfferTypes specialOfferType);
    void CollectBoughtGold();

    Ref<SpecialOfferController> _specialOfferController;
};
