#pragma once
#include <array>

#include "engine/clips/ClipPlayer.h"
#include "foundation/ui/screens/Page.h"

// Unused: a short celebration of flags and bugles around the game's name, which then closes itself.
class LevelEndAnimationPage : public Page
{
public:
    // Set by the template.
    struct Piece
    {
        Ref<ClipPlayer> Player;
        Clip Animation;
        float Delay = 0;
    };
    Piece _leftFlag;
    Piece _rightFlag;
    Piece _leftBugle;
    Piece _rightBugle;
    Piece _tovaroText;

    float _animationSpeed = 1.1f;
    float _animationDuration = 3; // at speed 1
    float _tabletScale = 0.8f;

    void ArrangePage(const PageArgs& args) override { _onClose = args.OnPageClose; }
    void StartAnimation(const Piece& piece, Callback<> onStart = {}, Callback<> onComplete = {});

protected:
    void OnStart() override;

private:
    void ArrangePieces();
    void StartLevelEndAnimationSequence();

    Callback<> _onClose;
};

extern const Template LevelEndAnimationPageTemplate;
