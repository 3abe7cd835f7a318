#pragma once
#include "engine/scene/Component.h"

// Unused: lets the menu begin the game anew, for example after a long time in the background.
class MenuConnectionController : public Component
{
public:
    void RestartGame();

protected:
    void OnAppPause(bool isPaused) override;

private:
    bool _isRestartGameActive = true;
    float _lastApplicationPauseTimestamp = 0; // real seconds since the app started
};
