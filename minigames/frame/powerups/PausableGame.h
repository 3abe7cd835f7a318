#pragma once

// The game, as far as its counters and power-ups know it.
class PausableGame
{
public:
    virtual ~PausableGame() = default;

    virtual void PauseGameWithUI() = 0; // as the pause button does
    virtual bool IsGamePaused() const = 0;
    virtual void SetIsGamePaused(bool isPaused) = 0; // time stands still meanwhile
    virtual void ShowBanner() = 0;
    virtual void HideBanner() = 0;
};
