#pragma once
#include "economy/widgets/FlyingIcons.h"
#include "economy/widgets/RewardedAdButton.h"
#include "foundation/ui/screens/Popup.h"

// The crystals of a game: the player takes them as they are, or as many times more as the pointer says when it is
// stopped, for an ad. There is no other way out.
class CrystalPopup : public Popup
{
public:
    // Set by the template.
    Ref<Text> _scoreText;
    Ref<Text> _claimMultiplierText;
    Ref<Button> _claimX1Button;
    Ref<Button> _claimXMoreButton;
    Ref<RewardedAdButton> _rewardedAd;
    Ref<UiRect> _gamificationIndicatorRectTransform;
    Ref<FlyingIcons> _crystals;

    void ArrangePopup(const PopupArgs& args) override;

    void OnClaimX1CrystalButtonClicked();
    void OnClaimXMoreCrystalButtonClicked();

    // The pointer's way along the bar.
    void StartGamificationSequence();
    void StopGamificationSequence() { _gamificationSequence.Kill(); } // where it is

private:
    void ShowMultiplier();
    void OnRewardedClosed(bool isRewarded);
    int GetExtraCrystalCount() const;
    void ClaimMore();

    CrystalPopupArgs _args;
    float _claimMultiplier = 2;
    Sequence _gamificationSequence;
};

extern const Template CrystalPopupTemplate;
