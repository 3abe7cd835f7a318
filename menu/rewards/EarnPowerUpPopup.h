#pragma once
#include "economy/widgets/RewardedAdButton.h"
#include "foundation/ui/screens/Popup.h"
#include "foundation/ui/widgets/CountdownUI.h"

// More of a game's power-up, once a day for an ad. Afterwards it counts down to the next day.
class EarnPowerUpPopup : public Popup
{
public:
    // Set by the template.
    Ref<Image> _powerUpIconImage;
    Ref<Text> _powerUpAmountText;
    Ref<RewardedAdButton> _earnPowerUpWithRewardedAdButton;
    Ref<SceneObject> _dailyPowerUpCountdownUI;
    Ref<CountdownUI> _countdown;

    void ArrangePopup(const PopupArgs& args) override;

    void OnEarnPowerUpWithRewardedAdButtonClicked();
    void OnEarnPowerUpWithGoldButtonClicked(); // Unused: no button leads here
    void ShowStoreGoldPage(); // and comes back
    void OnCloseButtonClicked() override;

private:
    void ShowIcon();
    void ArrangeAppropriateUI();
    void OnRewardedClosed(bool isRewarded);
    void Claim();
    void Close();
    void HideGoldBar();
    void ShowErrorText(const std::string& text);

    EarnPowerUpPopupArgs _args;
};

extern const Template EarnPowerUpPopupTemplate;
