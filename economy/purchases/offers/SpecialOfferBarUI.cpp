/*
 * Shows the look of one season's offer and follows its purchase: the gold bar freezes when the
 * purchase starts, and once the offer is bought the gold is sent to it and this bar hides.
 */
#include "economy/purchases/offers/SpecialOfferBarUI.h"

#include "foundation/registry/ControllerManager.h"

void SpecialOfferBarUI::OnStart()
{
    // Has to come first, as ArrangeAppropriateUI already asks the controller whether there is an
    // offer.
    _specialOfferController = ControllerManager::Instance->SpecialOfferController;
    ArrangeAppropriateUI();

    SpecialOfferController& offers = *_specialOfferController;
    offers.OnSpecialOfferPurchaseStart.Subscribe(this, [this] { _goldBarUI->SetGoldBarFreezeStatus(true); });
    offers.OnSpecialOfferPurchased.Subscribe(this, [this](SpecialOfferTypes) { CollectBoughtGold(); });
}

void SpecialOfferBarUI::ArrangeAppropriateUI()
{
    ShowLookOf(_currentSpecialOfferType);
    SetSpecialOfferBarStatus(_specialOfferController->IsSpecialOfferAvailable());
}

void SpecialOfferBarUI::ShowLookOf(SpecialOfferTypes specialOfferType)
{
    const struct
    {
        SpecialOfferTypes offer;
        Ref<SceneObject> look;
    } looks[] = {
        {SpecialOfferTypes::Christmas, _christmasSpecialOfferParent},
        {SpecialOfferTypes::ValentinesDay, _valentinesDaySpecialOfferParent},
        {SpecialOfferTypes::Halloween, _halloweenSpecialOfferParent},
        {SpecialOfferTypes::Easter, _easterSpecialOfferParent},
    };
    // At most one look is left active. None matches no row and so hides all four, which
    // CloseAllSpecialOfferParents relies on.
    for (const auto& [offer, look] : looks)
        look->SetActive(offer == specialOfferType);
}

void SpecialOfferBarUI::CollectBoughtGold()
{
    constexpr int goldOfAnOffer = 1000;
    _goldBarUI->CollectCoin(goldOfAnOffer, true, {}, {});
    SetSpecialOfferBarStatus(false);
}
