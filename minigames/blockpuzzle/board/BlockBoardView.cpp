#include "minigames/blockpuzzle/board/BlockBoardView.h"

#include <algorithm>

#include "engine/tween/TweenTargets.h"
#include "minigames/blockpuzzle/board/BlockGlow.h"

namespace
{
constexpr int LightOrder = 4;
constexpr int BlockOrder = 5;
constexpr float GhostAlpha = 0.5f;
constexpr float LightSeconds = 0.075f;

const Template BlockTemplate{"BlockPuzzleBlock", [](SceneObject& parent)
{
    return parent.AddChild("Block").Add<SpriteView>();
}};
} // namespace

void BlockBoardView::OnCreate()
{
    _cells.resize(static_cast<std::size_t>(Settings.Columns * Settings.Rows));
}

// Blocks.

Pooled<SpriteView> BlockBoardView::NewBlock(const Sprite& picture, Vector2 place)
{
    const auto block = ObjectPool::Take<SpriteView>(BlockTemplate, Object(), place);
    block->SetSprite(picture);
    block->SetColor(Color::White());
    block->SetGlow(Color::Clear());
    block->SetOrder(BlockOrder);
    block->Object().SetLocalScale(Settings.HeldScale);
    return block;
}

void BlockBoardView::Put(BlockCell cell, const Sprite& picture)
{
    Remove(cell);
    At(cell).block = NewBlock(picture, Settings.PlaceOf(cell));
    At(cell).picture = picture;
}

void BlockBoardView::Grow(BlockCell cell, const Sprite& picture)
{
    Put(cell, picture);
    const auto& block = At(cell).block;
    block->Object().SetLocalScale(0);
    ScaleTo(block->Object(), Settings.HeldScale, 0.25f).SetEase(Ease::OutBack).Start(block.Get());
}

void BlockBoardView::Remove(BlockCell cell)
{
    ObjectPool::Return(Take(cell));
}

void BlockBoardView::RemoveAll()
{
    for (Cell& cell : _cells)
        ObjectPool::Return(std::exchange(cell.block, {}));
}

Pooled<SpriteView> BlockBoardView::Take(BlockCell cell)
{
    return std::exchange(At(cell).block, {});
}

Sprite BlockBoardView::PictureAt(BlockCell cell) const
{
    const auto& block = _cells[IndexOf(cell)].block;
    return block ? block->GetSprite() : Sprite();
}

// Falling.

float BlockBoardView::CalculateBlockFallDurationByDistance(float distance)
{
    constexpr float shortest = 0.4751849f;
    constexpr float longest = 11.78736f;
    return Lerp(0.2f, 0.7f, Clamp01((distance - shortest) / (longest - shortest)));
}

float BlockBoardView::FallTo(BlockCell cell)
{
    const auto& block = At(cell).block;
    const Vector2 goal = Settings.PlaceOf(cell);
    const float seconds = CalculateBlockFallDurationByDistance(Distance(block->Object().Position().XY(), goal));
    MoveTo(block->Object(), goal, seconds).SetEase(Ease::InQuad).Start(block.Get());
    return seconds;
}

float BlockBoardView::Fall(const std::vector<BlockFall>& falls)
{
    float seconds = CalculateBlockFallDurationByDistance(0);
    for (const BlockFall& fall : falls)
    {
        At(fall.to).picture = At(fall.from).picture;
        At(fall.to).block = Take(fall.from);
        seconds = std::max(seconds, FallTo(fall.to));
    }
    return seconds;
}

float BlockBoardView::Drop(const BlockPieceController& piece, BlockCell corner)
{
    float seconds = 0;
    for (std::size_t i = 0; i < piece.Shape().cells.size(); ++i)
    {
        const BlockCell cell = corner + piece.Shape().cells[i];
        Put(cell, piece.Pictures()[i]);
        At(cell).block->SetGlow(piece._blocks[i].picture->Glow()); // if its row is about to go
        At(cell).block->Object().SetPosition(Vector2{Settings.PlaceOf(cell).x, piece.PlaceOfBlock(i).y});
        seconds = std::max(seconds, FallTo(cell));
    }
    return seconds;
}

// What a held piece would do.

void BlockBoardView::ShowLanding(const BlockLanding& landing, const BlockPieceController& piece)
{
    HideLanding();
    for (std::size_t i = 0; i < piece.Shape().cells.size(); ++i)
    {
        const BlockCell cell = landing.corner + piece.Shape().cells[i];
        if (std::ranges::count(_pulsingCells, cell) > 0)
            continue;
        const auto light = LightOver(cell, Settings.LandingPicture ? Sprite(Settings.LandingPicture) : piece.Pictures()[i]);
        if (Settings.LandingPicture)
            FadeTo(Ref<Visual>(light), 1, LightSeconds).SetEase(Ease::Linear).Start(this);
        else
            light->SetAlpha(GhostAlpha);
        _landingCells.push_back(cell);
    }
    for (const BlockCell cell : landing.clears)
    {
        const auto& block = At(cell).block;
        if (!block)
            continue;
        if (Settings.LandingPicture)
            BlockGlow::Set(block, true);
        else
            block->SetSprite(piece.Pictures().front());
        _clearedCells.push_back(cell);
    }
}

Ref<SpriteView> BlockBoardView::LightOver(BlockCell cell, const Sprite& picture)
{
    auto& light = At(cell).light;
    if (!light)
    {
        light = Object().AddChild("Light").Add<SpriteView>();
        light->Object().SetPosition(Settings.PlaceOf(cell));
        light->Object().SetLocalScale(Settings.HeldScale);
        light->SetOrder(LightOrder);
        light->SetAlpha(0);
    }
    light->SetSprite(picture);
    light->Object().SetActive(true);
    return light;
}

void BlockBoardView::HideLanding()
{
    HideMatchPreviews();
    HidePlacementPreviews();
}

void BlockBoardView::HideMatchPreviews()
{
    for (const BlockCell cell : std::exchange(_clearedCells, {}))
        if (const auto& block = At(cell).block)
        {
            block->SetSprite(At(cell).picture);
            if (Settings.LandingPicture)
                BlockGlow::Set(block, false);
        }
}

void BlockBoardView::HidePlacementPreviews()
{
    for (const BlockCell cell : std::exchange(_landingCells, {}))
    {
        const auto& light = At(cell).light;
        if (Settings.LandingPicture)
            FadeTo(Ref<Visual>(light), 0, LightSeconds).SetEase(Ease::Linear).SetUnscaled().Start(this);
        else
            light->Object().SetActive(false);
    }
}

void BlockBoardView::Pulse(const std::vector<BlockCell>& cells)
{
    _pulse.Kill();
    for (const BlockCell cell : std::exchange(_pulsingCells, cells))
        At(cell).light->SetAlpha(0);
    if (cells.empty())
        return;
    for (const BlockCell cell : cells)
        LightOver(cell, Settings.LandingPicture);
    _pulse = BlockGlow::Pulse([this](float share)
    {
        for (const BlockCell cell : _pulsingCells)
            At(cell).light->SetAlpha(share);
    }).Start(this);
}
