#include "minigames/blockpuzzle/board/BlockPieceController.h"

#include "engine/tween/TweenTargets.h"
#include "minigames/blockpuzzle/board/BlockGlow.h"

namespace
{
constexpr int BlocksOfLargest = 9;
constexpr int RestingOrder = 5;
constexpr int HeldOrder = 10;
constexpr float ShadowSeconds = 0.125f;
constexpr float DimSeconds = 0.5f;
constexpr float DimAlpha = 0.5f;
} // namespace

void BlockPieceController::Build(BlockPieceTypes type, std::vector<Sprite> pictures)
{
    _type = type;
    _pictures = std::move(pictures);
    _isUsable = true;
    _alpha = 1;
    StopTutorialHighlightSequence();
    for (std::size_t i = 0; i < _blocks.size(); ++i)
    {
        const auto& [picture, shadow] = _blocks[i];
        const bool isUsed = i < Shape().cells.size();
        picture->Object().SetActive(isUsed);
        shadow->Object().SetActive(isUsed);
        if (!isUsed)
            continue;
        picture->SetSprite(_pictures[i]);
        picture->SetAlpha(1);
        picture->SetGlow(Color::Clear());
        picture->Object().SetLocalPosition(PlaceInPiece(i));
        shadow->SetSprite(_pictures[i]);
        shadow->SetColor(Color::Black());
        shadow->SetGlow(Settings.ShadowColor);
    }
    Object().SetLocalScale(Settings.PieceScale);
    SetAppeared(1);
}

Vector2 BlockPieceController::PlaceInPiece(std::size_t block) const
{
    const BlockShape& shape = Shape();
    const BlockCell cell = shape.cells[block];
    return Vector2{static_cast<float>(cell.column) - static_cast<float>(shape.width - 1) / 2,
                   static_cast<float>(cell.row) - static_cast<float>(shape.height - 1) / 2} * Settings.BlockPitch;
}

Vector2 BlockPieceController::PlaceOfBlock(std::size_t block) const
{
    return Object().Position().XY() + PlaceInPiece(block) * Object().LocalScale().x;
}

Vector2 BlockPieceController::MiddleOfBlocks() const
{
    Vector2 sum;
    for (std::size_t i = 0; i < Shape().cells.size(); ++i)
        sum += PlaceOfBlock(i);
    return sum / static_cast<float>(Shape().cells.size());
}

bool BlockPieceController::CanBeTaken() const
{
    return Object().IsActive() && !_appearing.IsRunning() && _isUsable;
}

bool BlockPieceController::IsTouchedAt(Vector2 place) const
{
    const Vector2 way = place - _home;
    const Vector2 reach = Settings.PieceTouchSize * Settings.PieceScale / 2;
    return Object().IsActive() && std::abs(way.x) < reach.x && std::abs(way.y) < reach.y;
}

void BlockPieceController::Show(BlockPieceTypes type, std::vector<Sprite> pictures, Vector2 home)
{
    Hide();
    _home = home;
    Build(type, std::move(pictures));
    SetOrder(RestingOrder);
    SetShadows(0);
    SetAppeared(0);
    Object().SetActive(true);
    Object().SetPosition(home);
    _appearing = TweenFloat(this, 0, 1, Settings.AppearSeconds, [this](float share) { SetAppeared(share); })
        .SetEase(Settings.AppearEase).Start(this);
}

void BlockPieceController::SetAppeared(float share)
{
    if (Settings.AppearsWhole)
        Object().SetLocalScale(Settings.PieceScale * share);
    for (const auto& [picture, shadow] : _blocks)
        if (Settings.AppearsWhole)
        {
            picture->SetAlpha(share);
            shadow->SetAlpha(Settings.RestingShadow.alpha * share);
        }
        else
        {
            picture->Object().SetLocalScale(share);
            shadow->Object().SetLocalScale(Settings.RestingShadow.size * share);
        }
}

void BlockPieceController::Hide()
{
    for (Tween* tween : {&_appearing, &_move, &_shadowMove, &_pulse, &_lessonGlow})
        tween->Kill();
    KillTweensInside(Object());
    Object().SetActive(false);
}

void BlockPieceController::StartDespawnAnimationTween()
{
    _move.Kill();
    _appearing.Kill();
    _appearing = ScaleTo(this, 0, SecondsToShrink).SetEase(Ease::InBack).OnComplete([this] { Hide(); }).Start(this);
}

void BlockPieceController::PickUp()
{
    _move.Kill();
    _pulse.Kill(); // a lesson's glow goes on
    SetOrder(HeldOrder);
    LiftShadowsTo(1, Settings.GrowSeconds > 0 ? ShadowSeconds : 0);
    if (Settings.GrowSeconds > 0)
        _move = ScaleTo(this, Settings.HeldScale, Settings.GrowSeconds).Start(this);
    else
        Object().SetLocalScale(Settings.HeldScale);
}

// Also when a popup has taken it from the hand and stops the game.
void BlockPieceController::StartMovePieceToOriginPositionTween()
{
    GlowWhere({});
    _move.Kill();
    LiftShadowsTo(0, Settings.GrowSeconds > 0 ? ShadowSeconds : Settings.ReturnSeconds);
    _move = Sequence()
        .Append(MoveTo(this, _home, Settings.ReturnSeconds).SetEase(Settings.ReturnEase))
        .Insert(0, ScaleTo(this, Settings.ReturnedPieceScale, Settings.ShrinkSeconds).SetEase(Settings.ReturnEase))
        .AppendCallback([this] { SetOrder(RestingOrder); })
        .SetUnscaled()
        .Start(this);
}

void BlockPieceController::SetOrder(int order)
{
    for (const auto& [picture, shadow] : _blocks)
    {
        picture->SetOrder(order);
        shadow->SetOrder(order - 1);
    }
}

void BlockPieceController::LiftShadowsTo(float height, float seconds)
{
    _shadowMove.Kill();
    if (seconds <= 0)
        return SetShadows(height);
    _shadowMove = TweenFloat(this, _shadowHeight, height, seconds, [this](float now) { SetShadows(now); })
        .SetUnscaled().Start(this);
}

void BlockPieceController::SetShadows(float height)
{
    _shadowHeight = height;
    const BlockShadow& low = Settings.RestingShadow;
    const BlockShadow& high = Settings.HeldShadow;
    const float strength = (_alpha - DimAlpha) / (1 - DimAlpha); // a dim block has none: it would show through
    for (std::size_t i = 0; i < Shape().cells.size(); ++i)
    {
        const Vector2 place = PlaceInPiece(i) * Lerp(low.spread, high.spread, height);
        SpriteView& shadow = *_blocks[i].shadow;
        shadow.Object().SetLocalPosition(place + Lerp(low.offset, high.offset, height));
        shadow.Object().SetLocalScale(Lerp(low.size, high.size, height));
        shadow.SetAlpha(Lerp(low.alpha, high.alpha, height) * strength);
    }
}

void BlockPieceController::GlowWhere(const std::vector<bool>& blocks)
{
    if (_lessonGlow.IsRunning())
        return;
    for (std::size_t i = 0; i < Shape().cells.size(); ++i)
        BlockGlow::Set(_blocks[i].picture, i < blocks.size() && blocks[i]);
}

void BlockPieceController::SetIsUsable(bool isUsable)
{
    if (_isUsable == isUsable)
        return;
    _isUsable = isUsable;
    _dimming.Kill();
    _dimming = TweenFloat(this, _alpha, isUsable ? 1 : DimAlpha, DimSeconds, [this](float alpha) { SetAlpha(alpha); })
        .SetDelay(_appearing.IsRunning() ? Settings.AppearSeconds : 0).Start(this);
}

void BlockPieceController::SetAlpha(float alpha)
{
    _alpha = alpha;
    for (const auto& [picture, shadow] : _blocks)
        picture->SetAlpha(alpha);
    SetShadows(_shadowHeight);
}

void BlockPieceController::StartTutorialHighlightSequence()
{
    StopTutorialHighlightSequence();
    if (Settings.AppearsWhole)
        _pulse = ScaleTo(this, Settings.PieceScale + 0.1f, 0.3f).SetEase(Ease::Linear).SetLoops(-1, true)
            .SetDelay(Settings.AppearSeconds).Start(this);
    else
        _lessonGlow = BlockGlow::Pulse([this](float share)
        {
            for (const auto& [picture, shadow] : _blocks)
                picture->SetGlow(Lerp(Color::Clear(), BlockGlow::Lit, share));
        }).SetDelay(Settings.AppearSeconds).Start(this);
}

void BlockPieceController::StopTutorialHighlightSequence()
{
    _pulse.Kill();
    _lessonGlow.Kill();
    GlowWhere({});
}

void BlockPieceController::ShowAsGhost(const BlockPieceController& piece, int order)
{
    Build(piece._type, piece._pictures);
    SetOrder(order);
    for (const auto& [picture, shadow] : _blocks)
    {
        picture->SetAlpha(0.5f);
        shadow->Object().SetActive(false);
    }
    Object().SetLocalScale(Settings.HeldScale);
    Object().SetActive(true);
}

Ref<BlockPieceController> AddBlockPiece(SceneObject& parent, const BlockPuzzleSettings& settings)
{
    SceneObject& object = parent.AddChild("Piece");
    const auto piece = object.Add<BlockPieceController>();
    piece->Settings = settings;
    for (int i = 0; i < BlocksOfLargest; ++i)
    {
        const auto shadow = object.AddChild("Shadow").Add<SpriteView>();
        piece->_blocks.push_back({object.AddChild("Block").Add<SpriteView>(), shadow});
    }
    object.SetActive(false);
    return piece;
}
