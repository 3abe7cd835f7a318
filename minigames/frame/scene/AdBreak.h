#pragma once
#include "engine/scene/Component.h"

class AdvertisementController;
class BoardInput;
class PageController;
class PausableGame;

// An ad at a calm moment of a game, at most every four minutes. Pauses count, time away doesn't.
class AdBreak : public Component
{
public:
    Ref<BoardInput> Input;
    Ref<PausableGame> Game;

    bool IsDue() const;
    void RestartClock(); // a game has begun, or an ad has closed
    // A page prepares the player first. The board is locked until onClosed; it comes in any case, unless Drop does.
    void Show(Callback<> onClosed);
    void ShowAtOnce(); // without the page
    void Drop(); // the game has ended or is left: an ad that hasn't opened yet never will

protected:
    void OnCreate() override;

private:
    Routine PrepareThenShow(Callback<> onClosed);
    void OnAdOpened(bool isOpened);
    void GoOn(const Callback<>& onClosed);
    void ClosePage();

    Ref<AdvertisementController> _advertisementController;
    Ref<PageController> _pageController;
    double _lastAdBreakInterstitialWatchTime = 0; // unscaled
    RoutineHandle _preparation;
    bool _isPageShown = false;
};
