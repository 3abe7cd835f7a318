#include "economy/widgets/CurrencyBar.h"

#include "backend/account/UserController.h"
#include "foundation/registry/ControllerManager.h"
#include "plugins/kivo/KivoActionExtension.h"

void CurrencyBar::OnCreate()
{
    _userController = ControllerManager::Instance->UserController;
    UpdateNumber();
    if (!FollowsBalance)
        return;
    auto& updated = Counted == Currency::Gold ? _userController->OnGoldUpdated : _userController->OnCrystalUpdated;
    updated.Subscribe(this, [this](int, int) { OnBalanceUpdated(); });
    _userController->OnUserAuthFlowCompleted.Subscribe(this, [this] { OnBalanceUpdated(); });
}

// Changes aren't missed while it is hidden, but what flew then may have been cut short.
void CurrencyBar::OnEnable()
{
    if (FollowsBalance)
        OnBalanceUpdated();
}

int CurrencyBar::Balance() const
{
    return Counted == Currency::Gold ? _userController->GetGold() : _userController->GetCrystal();
}

void CurrencyBar::OnBalanceUpdated()
{
    if (!_isFrozen)
        UpdateNumber();
}

void CurrencyBar::UpdateNumber()
{
    Icons->SetNumber(Balance());
}

void CurrencyBar::SetStatus(bool isShown)
{
    if (!isShown && Icons->IsFlying())
    {
        Icons->Land();
        _isFrozen = false;
        UpdateNumber();
    }
    Object().SetActive(isShown);
}

void CurrencyBar::Collect(bool showCollectAmountText, Vector2 from, Callback<> onCollectComplete)
{
    Icons->Land();
    Collect(Balance() - Icons->Number(), showCollectAmountText, from, std::move(onCollectComplete));
}

void CurrencyBar::Collect(int amount, bool showCollectAmountText, Vector2 from, Callback<> onCollectComplete)
{
    if (amount < 1)
    {
        _isFrozen = false;
        return;
    }
    Icons->Fly(amount, Balance(), from, [this, onCollectComplete]
    {
        _isFrozen = false;
        SafeInvoke(onCollectComplete);
    });
    if (showCollectAmountText)
        Icons->ShowAmount(amount);
}
