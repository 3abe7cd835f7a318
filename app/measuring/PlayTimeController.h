#pragma once
#include "engine/scene/Component.h"

class TimeController;
class UserController;

// Adds up how long the player has had the game in front, over all runs. Each loss of focus ends a
// stretch, each gain begins one.
class PlayTimeController : public Component
{
public:
    int GetCurrentSessionPlayTime() const; // seconds of this stretch
    int GetCurrentTotalPlayTime() const;

protected:
    void OnStart() override;
    void OnAppFocus(bool hasFocus) override;

private:
    void BeginStretch();

    int _sessionStartTimestamp = 0;
    bool _isInFront = false;
    Ref<UserController> _userController;
    Ref<TimeController> _timeController;
};
