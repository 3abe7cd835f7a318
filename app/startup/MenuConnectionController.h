#pragma once
#include "engine/scene/Component.h"

// Lets the menu begin the game anew, for example after a long time in the background. Nothing asks for
// it yet.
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
