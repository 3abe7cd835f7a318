#pragma once
#include "engine/scene/SceneObject.h"
#include "foundation/ui/kit/ProgressBar.h"
#include "foundation/ui/widgets/CountdownUI.h"

class DailyLimitController;
class NetworkController;
class UserController;

// How many of the day's crystals the player has collected; once it is all of them, how long until there are
// more. It stands on an object that stays active.
class MenuDailyLimitBarUI : public Component
{
public:
    // Set by the scene.
    Ref<SceneObject> _progressBarRectTransform;
    Ref<ProgressBar> _progressFillForegroundImage;
    Ref<CountdownUI> _countdown;
    std::vector<Ref<Text>> _progressBarTexts;

    virtual void ArrangeAppropriateUI();
    void UpdateProgressBar();
    void StartDailyLimitCountdownRoutine();
    void StopDailyLimitCountdownRoutine() { _countdown->StopCountdown(); }
    void SetProgressText(const std::string& text);
    void SetProgressFillAmount(float fillAmount) { _progressFillForegroundImage->SetShare(fillAmount); }
    void SetProgressBarStatus(bool status) { _progressBarRectTransform->SetActive(status); }

protected:
    void OnCreate() override;
    void OnStart() override;

private:
    Ref<UserController> _userController;
    Ref<NetworkController> _networkController;
    Ref<DailyLimitController> _dailyLimitController;
};
