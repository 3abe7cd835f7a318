/*
 * Moves a hand, and with it a ghost of the piece if there is one, from the piece's home to its
 * goal in an endless loop. Show waits for Delay and then starts the loop; MoveTo sets both
 * pictures from the one finger tip, which keeps them together. The delay and the loop share _way,
 * so Hide can stop either.
 */
#include "minigames/blockpuzzle/feedback/BlockTutorialHand.h"

#include "engine/tween/TweenTargets.h"

namespace
{
constexpr int GhostOrder = 10;
} // namespace

void BlockTutorialHand::Show(const Ref<BlockPieceController>& piece, Vector2 goal)
{
    // Ends a former delay or loop first; otherwise two tweens would pull at the same hand.
    Hide();
    _heightOfPiece = piece->Settings.HeightInHand(piece->Shape());
    _way = Sequence()
        .AppendInterval(Delay)
        .AppendCallback([this, piece, goal]
    {
        if (_ghost)
            _ghost->ShowAsGhost(*piece, GhostOrder);
        _picture->Object().SetActive(true);
        // The goal is meant for the piece's middle, but the finger stays below it: for a goal at
        // height 3 and a piece held 1.5 above, it goes to 1.5.
        StartTutorialHandSequence(piece->Home(), goal - Vector2{0, _heightOfPiece});
    }).Start(this);
}

void BlockTutorialHand::StartTutorialHandSequence(Vector2 from, Vector2 goal)
{
    const auto move = [this](Vector2 start, Vector2 end, float seconds, Ease ease)
    { return TweenFloat(nullptr, 0, 1, seconds, [=, this](float way) { MoveTo(Lerp(start, end, way)); }).SetEase(ease); };
    const auto fade = [this](float alpha, float seconds)
    { return FadeTo(Ref<Visual>(_picture), alpha, seconds).SetEase(Ease::Linear); };

    _picture->SetAlpha(SecondsToPiece > 0 ? 0 : 1);
    MoveTo(from + ComesFrom);
    Sequence way;
    if (SecondsToPiece > 0)
        way.Append(move(from + ComesFrom, from, SecondsToPiece, Ease::Linear)).Join(fade(1, SecondsToPiece));
    way.AppendInterval(SecondsAtPiece).Append(move(from, goal, SecondsToGoal, WayToGoal)).AppendInterval(SecondsAtGoal);
    if (FadeSeconds > 0)
        way.Append(fade(0, FadeSeconds));
    // Takes the place of the delay's tween, whose last step called this. With the default times
    // one round lasts 2.415 seconds.
    _way = way.AppendInterval(Pause).SetLoops(-1).Start(this);
}

void BlockTutorialHand::Hide()
{
    _way.Kill();
    _picture->Object().SetActive(false);
    if (_ghost)
        _ghost->Hide();
}

void BlockTutorialHand::MoveTo(Vector2 place)
{
    _picture->Object().SetPosition(place + MiddleFromFingerTip);
    if (_ghost)
        _ghost->Object().SetPosition(place + Vector2{0, _heightOfPiece});
}
