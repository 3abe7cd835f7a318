#pragma once

// The panels that come over the table by themselves.
class SolitaireLevelEndScreen
{
public:
    virtual ~SolitaireLevelEndScreen() = default;
    virtual void ShowUI(int currentTime, int currentMoveCount, int currentScore) = 0;
    virtual void HideUI() = 0;
};

class SolitaireRateUsScreen
{
public:
    virtual ~SolitaireRateUsScreen() = default;
    virtual void ShowUI() = 0;
};
