#pragma once
#include "engine/ui/Image.h"
#include "minigames/blockpuzzle/board/BlockPieceMatchController.h"

// A hand that drags a piece to its place, again and again.
class BlockTutorialHand : public Component
{
public:
    static constexpr Vector2 MiddleFromFingerTip{0.62f, -0.98f};

    // Set by the scene.
    Ref<Image> _picture;
    Ref<BlockPieceController> _ghost; // a pale copy of the piece that it drags; may be missing

    float Delay = 0.2f;
    Vector2 ComesFrom{0.5f, -0.25f}; // from beside the piece
    float SecondsToPiece = 0.25f;    // and grows visible on this way
    float SecondsAtPiece = 0.2f;
    float SecondsToGoal = 1.115f;
    Ease WayToGoal = Ease::InOutSine;
    float SecondsAtGoal = 0.35f;
    float FadeSeconds = 0.15f;
    float Pause = 0.35f;

    void Show(const Ref<BlockPieceController>& piece, Vector2 goal); // of the piece's middle
    void Hide();

protected:
    void OnCreate() override { Hide(); }

private:
    void StartTutorialHandSequence(Vector2 from, Vector2 goal);
    void MoveTo(Vector2 place); // the tip of its finger

    float _heightOfPiece = 0; // above it
    Tween _way;
};
