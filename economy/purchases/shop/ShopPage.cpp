#include "economy/purchases/shop/ShopPage.h"

void ShopPage::OnCreate()
{
    _offers->Bought.Subscribe(this, [this](ProductTypes) { ClosePage(true, _onClose); });
}

void ShopPage::OnCloseButtonClicked()
{
    Object().Find<UiGroup>()->IsInteractable = false;
    ClosePage(true, _onClose);
}
