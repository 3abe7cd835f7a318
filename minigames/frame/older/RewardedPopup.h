#pragma once
#include <cstdint>

#include "economy/widgets/FlyingIcons.h"
#include "economy/widgets/RewardedAdButton.h"
#include "foundation/ui/screens/Popup.h"
#include "services/advertising/pages/RewardedVideoLimitUI.h"

class AdvertisementController;

enum class FailTypes : uint8_t
{
    TimeOver = 1,
    MaxTile = 2,
    Restart = 3
};

// Unused: an older offer after a failure, more time for an ad or for gold, and gold for another ad. Its ads grant
// nothing: RevivePopup has taken its place.
class RewardedPopup : public Popup
{
public:
    // Set by the template. What is offered is hidden until somebody shows it.
    Ref<SceneObject> _goldBar;
    Ref<SceneObject> _middleVideoGroup;
    Ref<SceneObject> _middleGoldGroup;
    Ref<SceneObject> _bottomVideoGroup;
    Ref<RewardedAdButton> _middleButton;
    Ref<RewardedAdButton> _bottomButton;
    Ref<Text> _headerText;
    Ref<Text> _middleGoldAmountText;
    std::vector<Ref<Text>> _extraSecondsTexts;
    std::vector<Ref<SceneObject>> _timeOverGroups;
    std::vector<Ref<SceneObject>> _cleanBoxGroups;
    Ref<UiRect> _bottomPanel;
    Ref<Text> _bottomGoldAmountText;
    Ref<RewardedVideoLimitUI> _rewardedVideoLimit;
    Ref<Button> _closeButton;
    Ref<FlyingIcons> _coins; // into the gold bar
    Ref<SceneObject> _oneMoreChancePanel;
    Ref<SceneObject> _starGroup;
    Ref<SceneObject> _crownRushGroup;

    // Set before it is shown.
    Callback<> OnNotGetMoreMoves;
    FailTypes FailType = FailTypes::TimeOver;
    int CollectedStarCount = 0;
    int ConsecutiveFailAmountInLevel = 0;
    int ProgressiveLostCountInLevel = 0;

    void OnRewardedButtonClicked();
    void OnBotPanelClicked();
    void OnRetryButtonClicked();
    void OnCloseButtonClicked() override; // never closes the popup
    void OnGoldUpdated(int change, int gold);

protected:
    void OnCreate() override;
    void OnStart() override;
    void OnDestroy() override;
    void OnPopupScaleCompleted() override;
    void OnPopupHideStarted() override;

private:
    void ArrangeHeader();
    void ShowCloseButton();
    void Watch(Ref<RewardedAdButton> button, const std::string& placement);

    Ref<AdvertisementController> _advertisementController;
    int _goldPrice = 100;
    int _extraSecondsReward = 60;
    bool _isStoreOpening = false;
    bool _isOneTimeRewardedVideoABActive = false;
    bool _rewardedClicked = false;
    RoutineHandle _closeButtonTimer;
};

extern const Template RewardedPopupTemplate;
