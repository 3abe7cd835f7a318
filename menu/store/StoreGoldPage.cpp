#include "menu/store/StoreGoldPage.h"

#include "economy/purchases/PurchaseController.h"
#include "economy/purchases/shop/Packs.h"
#include "foundation/registry/ControllerManager.h"
#include "foundation/ui/kit/Spinner.h"
#include "foundation/ui/WholeScreenImage.h"
#include "minigames/frame/bars/MinigameGoldBarUI.h"

void StoreGoldPage::ArrangePage(const PageArgs& args)
{
    _minigameGoldBarUI = args.As<StoreGoldPageArgs>().MinigameGoldBarUI;
    _onClose = args.OnPageClose;
    if (!_minigameGoldBarUI)
        return;
    // It leads here.
    _minigameGoldBarUI->SetAddImageStatus(false);
    _minigameGoldBarUI->SetAddButtonInteractableStatus(false);
}

void StoreGoldPage::OnStart()
{
    PurchaseController& store = *ControllerManager::Instance->PurchaseController;
    store.OnPurchaseItemStarted.Subscribe(this, [this](ProductTypes) { SetGoldBarFreezeStatus(true); });
    store.OnPurchaseItemFailed.Subscribe(this, [this](PurchaseFailureReason) { SetGoldBarFreezeStatus(false); });
    _offers->Bought.Subscribe(this, [this](ProductTypes) { CollectGoldToGoldBar(true, {}, {}); });
}

void StoreGoldPage::SetGoldBarFreezeStatus(bool freezeStatus)
{
    if (_minigameGoldBarUI)
        _minigameGoldBarUI->SetGoldBarFreezeStatus(freezeStatus);
}

void StoreGoldPage::CollectGoldToGoldBar(bool showCollectAmountText, Vector2 collectStartPos,
                                         Callback<> onCollectComplete)
{
    if (_minigameGoldBarUI)
        _minigameGoldBarUI->CollectGold(showCollectAmountText, collectStartPos, std::move(onCollectComplete));
}

void StoreGoldPage::OnCloseButtonClicked()
{
    Object().Find<UiGroup>()->IsInteractable = false;
    ClosePage(true, _onClose);
}

const Template StoreGoldPageTemplate{"StoreGoldPage", [](SceneObject& parent)
{
    const ui::Area screen(ui::Box(parent, ui::Fill(), "StoreGoldPage"));
    const auto page = screen.Add<StoreGoldPage>();
    page->_offers = screen.Add<ProductOffersUI>();
    ui::WholeScreenImage(screen, "system/ground_teal");
    // The game's gold bar stands beside the title.
    const ui::Area top = screen.Box(ui::Top(17, 1080, 130), "Top");
    top.Label(ui::TopLeft(32, 0, 230, 130), TextStyle::Title, "Gold", 88);
    top.SpriteButton(ui::TopRight(40, 10, 108, 125), "close", [page] { page->OnCloseButtonClicked(); });
    ui::PackTiles(screen, GoldPacks(), *page->_offers);
    page->_offers->_preloader = ui::Preloader(screen);
    return page;
}};
