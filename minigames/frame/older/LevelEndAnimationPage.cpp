#include "minigames/frame/older/LevelEndAnimationPage.h"

#include "engine/canvas/Canvas.h"
#include "foundation/util/CommonUtil.h"
#include "plugins/kivo/KivoActionExtension.h"

namespace
{
// How far the screen reaches above what no notch covers, in canvas units.
float HeightAbove(const Component& page)
{
    const auto safeArea = page.Object().FindInParents<SafeArea>();
    const auto canvas = page.Object().FindInParents<Canvas>();
    if (!safeArea || !canvas)
        return 0;
    const float upperEdge = canvas->Object().Rectangle()->WorldCorners()[1].y;
    return (upperEdge - safeArea->Object().Rectangle()->WorldCorners()[1].y) / canvas->Object().Scale().y;
}
} // namespace

void LevelEndAnimationPage::OnStart()
{
    ArrangePieces();
    StartLevelEndAnimationSequence();
}

void LevelEndAnimationPage::ArrangePieces()
{
    if (CommonUtil::IsTablet())
        for (const Piece& piece : {_leftFlag, _rightFlag, _leftBugle, _rightBugle, _tovaroText})
            piece.Player->Object().SetLocalScale(_tabletScale);

    // Flags hang from the very edge.
    for (const Piece& flag : {_leftFlag, _rightFlag})
    {
        const auto place = flag.Player->Object().Rectangle();
        place->SetAnchoredPosition({place->AnchoredPosition().x, HeightAbove(*this)});
    }
}

void LevelEndAnimationPage::StartLevelEndAnimationSequence()
{
    Sequence sequence;
    for (const Piece& piece : {_leftFlag, _rightFlag, _leftBugle, _rightBugle, _tovaroText})
        sequence.InsertCallback(piece.Delay, [this, piece] { StartAnimation(piece); });
    sequence.AppendInterval(_animationDuration / _animationSpeed)
        .OnComplete([this] { ClosePage(true, _onClose); })
        .Start(this);
}

void LevelEndAnimationPage::StartAnimation(const Piece& piece, Callback<> onStart, Callback<> onComplete)
{
    piece.Player->Object().SetActive(true);
    piece.Player->Speed = _animationSpeed;
    piece.Player->Play(piece.Animation, std::move(onComplete));
    SafeInvoke(onStart);
}
