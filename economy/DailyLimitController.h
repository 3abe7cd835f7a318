#pragma once
#include "engine/core/Event.h"
#include "engine/scene/Component.h"

class NetworkController;
class TimeController;
class UserController;

// The cap on crystals that the games give: a thousand for each star of the equipped pet, from midnight
// to noon and from noon to midnight. A new period starts only while there is a network.
class DailyLimitController : public Component
{
public:
    Event<> OnDailyLimitFinish;

    int GetDailyLimit() const;
    bool IsDailyLimitPassed() const;

    int GetRemainingTimestampToDailyLimitFinish() const;
    bool IsDailyLimitAvailable() const { return GetRemainingTimestampToDailyLimitFinish() > 0; } // the period runs
    bool IsDailyLimitFinished();
    void ResetCollectCoinVariablesIfNecessary();

protected:
    void OnStart() override;
    void OnAppPause(bool isPaused) override;

private:
    void LeaveYesterday();

    Ref<UserController> _userController;
    Ref<TimeController> _timeController;
    Ref<NetworkController> _networkController;
};
