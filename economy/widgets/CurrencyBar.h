#pragma once
#include "economy/widgets/FlyingIcons.h"

class UserController;

// A counter of the player's gold or crystals. It follows the balance; while it is frozen, it waits for the
// icons that bring what is new:
//
//     bar->SetFreezeStatus(true);
//     ... the balance changes ...
//     bar->Collect(true);
class CurrencyBar : public Component
{
public:
    enum class Currency
    {
        Gold,
        Crystal
    };

    // Set by the template.
    Currency Counted = Currency::Gold;
    Ref<FlyingIcons> Icons;
    bool FollowsBalance = true;

    // Shows or hides it. What flies lands first.
    void SetStatus(bool isShown);
    void SetFreezeStatus(bool isFrozen) { _isFrozen = isFrozen; }
    bool IsFrozen() const { return _isFrozen; }
    void UpdateNumber(); // to the balance

    // Icons bring what the bar doesn't show yet, or a given amount, and unfreeze it with the last one.
    // `from` is a place in the world, (0, 0) the bar's own. With nothing to bring, onCollectComplete isn't called.
    void Collect(bool showCollectAmountText, Vector2 from = {}, Callback<> onCollectComplete = {});
    void Collect(int amount, bool showCollectAmountText, Vector2 from, Callback<> onCollectComplete);

protected:
    void OnCreate() override;
    void OnEnable() override;

private:
    int Balance() const;
    void OnBalanceUpdated();

    Ref<UserController> _userController;
    bool _isFrozen = false;
};
