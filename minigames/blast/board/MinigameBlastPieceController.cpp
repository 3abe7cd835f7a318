/*
 * Draws one piece with a fixed set of blocks and shadows, and moves it between its home and the
 * hand. Build lays the blocks around the middle of the shape, so the object's position is the
 * middle of the piece. Show has to come before GoBack, since it stores the home. Show, Hide,
 * PickUp and GoBack each kill the running tween first, so that no two of them pull at the same
 * piece.
 */
#include "minigames/blast/board/MinigameBlastPieceController.h"

#include "engine/tween/TweenTargets.h"
#include "foundation/ui/kit/Palette.h"
#include "minigames/blast/board/BlastMeasures.h"

namespace
{
// Must not be less than the cells of the largest shape, because SetIsInHand indexes the blocks by
// the shape's cells.
constexpr int BlocksOfLargest = 9;
constexpr int RestingOrder = 5;
constexpr int HeldOrder = 10;

// Of a shape's cell, from the middle of the shape.
Vector2 Within(const BlockShape& shape, BlockCell cell)
{
    // A shape three wide puts its columns at -1, 0 and 1 pitches, and one two wide at -0.5 and
    // 0.5.
    return Vector2{static_cast<float>(cell.column) - static_cast<float>(shape.width - 1) / 2,
                   static_cast<float>(cell.row) - static_cast<float>(shape.height - 1) / 2} * BlastMeasures::Pitch;
}
} // namespace

void MinigameBlastPieceController::Build(const BlastPiece& piece)
{
    _piece = piece;
    const BlockShape& shape = BlockShapes::Of(piece.type);
    // Runs over all blocks and not just the shape's cells, so those left from a larger piece are
    // switched off.
    for (std::size_t i = 0; i < _blocks.size(); ++i)
    {
        const bool isUsed = i < shape.cells.size();
        _blocks[i]->Object().SetActive(isUsed);
        // Shadows stay off until SetIsInHand turns on those that are needed; a ghost doesn't call
        // it and so has none.
        _shadows[i]->Object().SetActive(false);
        if (!isUsed)
            continue;
        const Vector2 place = Within(shape, shape.cells[i]);
        _blocks[i]->SetSprite(BlastMeasures::BlockOf(piece.color));
        _blocks[i]->Object().SetLocalPosition(place);
        _shadows[i]->Object().SetLocalPosition(place - Vector2{0, 0.14f});
    }
}

void MinigameBlastPieceController::Show(const BlastPiece& piece, Vector2 home)
{
    _home = home;
    Build(piece);
    // Has to follow Build, which stores the piece whose cells are counted here and turns the
    // shadows off.
    SetIsInHand(false);
    Object().SetActive(true);
    Object().SetPosition(home);
    Object().SetLocalScale(0);
    _move.Kill();
    // IsResting is false while this runs, so a piece can't be picked up before it has grown.
    _move = ScaleTo(this, BlastMeasures::PieceScale, 0.185f).SetEase(Ease::OutBack).Start(this);
}

void MinigameBlastPieceController::Hide()
{
    _move.Kill();
    Object().SetActive(false);
}

void MinigameBlastPieceController::PickUp()
{
    // Without this, a tween still under way would go on changing the scale set below.
    _move.Kill();
    Object().SetLocalScale(1);
    SetIsInHand(true);
}

void MinigameBlastPieceController::GoBack()
{
    _move.Kill();
    // Order and shadows change only on arrival, so the piece stays above the resting ones on its
    // way home.
    _move = Sequence()
        .Append(MoveTo(this, _home, 0.05f).SetEase(Ease::Linear))
        .Join(ScaleTo(this, BlastMeasures::PieceScale, 0.05f).SetEase(Ease::Linear))
        .AppendCallback([this] { SetIsInHand(false); })
        .Start(this);
}

void MinigameBlastPieceController::SetIsInHand(bool isInHand)
{
    const std::size_t count = BlockShapes::Of(_piece.type).cells.size();
    for (std::size_t i = 0; i < count; ++i)
    {
        _blocks[i]->SetOrder(isInHand ? HeldOrder : RestingOrder);
        _shadows[i]->Object().SetActive(!isInHand);
    }
}

void MinigameBlastPieceController::ShowAsGhost(const BlastPiece& piece, int order)
{
    Build(piece);
    for (const auto& block : _blocks)
    {
        block->SetAlpha(0.5f);
        block->SetOrder(order);
    }
    Object().SetActive(true);
}

Vector2 MinigameBlastPieceController::PlaceOf(BlockCell cell) const
{
    // Multiplied by the present scale, so the answer holds both for a small piece at home and for
    // one in the hand, where cells are a full pitch apart.
    return Object().Position().XY() + Within(BlockShapes::Of(_piece.type), cell) * Object().LocalScale().x;
}

const Template MinigameBlastPieceTemplate{"MinigameBlastPiece", [](SceneObject& parent)
{
    SceneObject& object = parent.AddChild("Piece");
    const auto piece = object.Add<MinigameBlastPieceController>();
    for (int i = 0; i < BlocksOfLargest; ++i)
    {
        const auto shadow = object.AddChild("Shadow").Add<SpriteView>();
        shadow->SetSprite("blast/block_blue");
        shadow->SetColor(Color::Black().WithAlpha(0.21f));
        shadow->SetGlow(Palette::Ink);
        // One below the resting blocks, so that no shadow covers a neighboring block.
        shadow->SetOrder(RestingOrder - 1);
        piece->_shadows.push_back(shadow);
        piece->_blocks.push_back(object.AddChild("Block").Add<SpriteView>());
    }
    object.SetActive(false);
    return piece;
}};
