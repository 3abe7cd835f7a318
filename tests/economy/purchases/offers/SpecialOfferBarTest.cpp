/*
 * Runs the offer bar in a small scene beside a gold bar that writes the calls it gets into a
 * string. The test first lets the bar hide itself in one frame, then raises the purchase event and
 * reads from the string what was called and in which order.
 */
#include "economy/purchases/offers/SpecialOfferBarUI.h"

#include "engine/testing/EngineFixture.h"
#include "foundation/registry/ControllerManager.h"

namespace
{
struct GoldBar : Component, GoldCollector
{
    std::string story;
    void SetGoldBarFreezeStatus(bool isFrozen) override { story += isFrozen ? "frozen " : "free "; }
    void CollectCoin(int coinAmount, bool, Vector2, Callback<>) override { story += std::to_string(coinAmount); }
};

using SpecialOfferBarTest = EngineFixture;
} // namespace

TEST_F(SpecialOfferBarTest, HidesWithoutAnOfferAndCollectsWhatOneGave)
{
    const auto registry = Scenes::PersistentRoot().AddChild("ControllerManager").Add<ControllerManager>();
    const auto offers = registry->Add(&ControllerManager::SpecialOfferController);
    const auto goldBar = Scenes::PersistentRoot().AddChild("GoldBar").Add<GoldBar>();

    SceneObject& place = Scenes::PersistentRoot().AddChild("SpecialOfferBar");
    const auto bar = place.Add<SpecialOfferBarUI>();
    // The bar's references are filled in by hand before the first frame runs.
    bar->_christmasSpecialOfferParent = &place.AddChild("Christmas");
    bar->_valentinesDaySpecialOfferParent = &place.AddChild("ValentinesDay");
    bar->_halloweenSpecialOfferParent = &place.AddChild("Halloween");
    bar->_easterSpecialOfferParent = &place.AddChild("Easter");
    bar->_goldBarUI = goldBar;
    bar->_currentSpecialOfferType = SpecialOfferTypes::Halloween;
    Frame();
    EXPECT_FALSE(place.IsActive());
    // The place itself is inactive by now, so the child's own flag is read to see which offer was
    // picked.
    EXPECT_TRUE(bar->_halloweenSpecialOfferParent->IsActiveSelf());
    EXPECT_FALSE(bar->_easterSpecialOfferParent->IsActiveSelf());

    offers->OnSpecialOfferPurchaseStartCallback();
    // The hidden bar still hears the event. The gold bar is frozen before the 1000 coins arrive,
    // and no "free " follows.
    offers->OnSpecialOfferPurchased.Raise(SpecialOfferTypes::Halloween);
    EXPECT_EQ(goldBar->story, "frozen 1000");
}
