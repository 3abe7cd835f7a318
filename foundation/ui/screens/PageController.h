#pragma once
#include "foundation/ui/GameLayers.h"
#include "foundation/ui/screens/Page.h"
#include "foundation/ui/screens/ScreenController.h"

// Shows the game's pages, one at a time.
class PageController : public ScreenController
{
public:
    // Set by the start-up scene: each page belongs to a part of the game that builds on this one.
    Template _buyPetEggPage;
    Template _openEggPage;
    Template _petInventoryPage;
    Template _petInfoPage;
    Template _gamesPage;
    Template _alphaLoginPage;
    Template _shopPage;
    Template _storeGoldPage;
    Template _adBreakPage;
    Template _minigameResultPage;

    PageController() : ScreenController(GameLayers::Pages) {}

    Event<>& OnPageOpened = _opened;
    Event<>& OnPageClosed = _closed;

    void ShowBuyPetEggPage(BuyPetEggPageArgs args);
    void ShowOpenEggPage(OpenEggPageArgs args);
    void ShowPetInventoryPage(PetInventoryPageArgs args);
    void ShowPetInfoPage(PetInfoPageArgs args);
    void ShowGamesPage(GamesPageArgs args);
    void ShowAlphaLoginPage(PageArgs args);
    void ShowShopPage(ShopPageArgs args);
    void ShowStoreGoldPage(StoreGoldPageArgs args);
    void ShowAdBreakPage(AdBreakPageArgs args);
    void ShowMinigameResultPage(MinigameResultPageArgs args);

    // With no page open both still run the callback and raise OnPageClosed.
    void CloseActivePage(bool closeDark, Callback<> onComplete = {}) { CloseActive(closeDark, onComplete); }
    void CloseActivePageImmediate(Callback<> onComplete = {}) { CloseActiveImmediate(onComplete); }
    void ClearPageQueue() { ClearQueue(); }

    bool IsPageActive() const { return static_cast<bool>(Active()); }
    Ref<Page> GetCurrentActivePage() const { return Active().As<Page>(); }

private:
    void OnShown(const ScreenArgs& args) override;
};
