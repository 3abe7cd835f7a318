#include "foundation/ui/screens/PageController.h"

#include "plugins/kivo/KivoActionExtension.h"

void PageController::ShowBuyPetEggPage(BuyPetEggPageArgs args)
{
    args.ShowDark = true;
    Request("ShowBuyPetEggPage", _buyPetEggPage, std::move(args));
}

void PageController::ShowOpenEggPage(OpenEggPageArgs args)
{
    args.ShowDark = true;
    Request("ShowOpenEggPage", _openEggPage, std::move(args));
}

void PageController::ShowPetInventoryPage(PetInventoryPageArgs args)
{
    Request("ShowPetInventoryPage", _petInventoryPage, std::move(args));
}

void PageController::ShowPetInfoPage(PetInfoPageArgs args)
{
    Request("ShowPetInfoPage", _petInfoPage, std::move(args));
}

void PageController::ShowGamesPage(GamesPageArgs args)
{
    Request("ShowGamesPage", _gamesPage, std::move(args));
}

void PageController::ShowAlphaLoginPage(PageArgs args)
{
    args.ShowDark = false;
    Request("ShowAlphaLoginWarning", _alphaLoginPage, std::move(args));
}

void PageController::ShowShopPage(ShopPageArgs args)
{
    args.ShowDark = false;
    Request("ShowShopPage", _shopPage, std::move(args));
}

void PageController::ShowStoreGoldPage(StoreGoldPageArgs args)
{
    args.ShowDark = false;
    Request("ShowStoreGoldPage", _storeGoldPage, std::move(args));
}

void PageController::ShowAdBreakPage(AdBreakPageArgs args)
{
    args.ShowDark = false;
    args.ShowWithoutScale = true;
    Request("ShowAdBreakPage", _adBreakPage, std::move(args));
}

void PageController::ShowMinigameResultPage(MinigameResultPageArgs args)
{
    args.ShowDark = false;
    Request("ShowMinigameResultPage", _minigameResultPage, std::move(args));
}

void PageController::OnShown(const ScreenArgs& args)
{
    SafeInvoke(args.As<PageArgs>().OnPageOpen);
}
