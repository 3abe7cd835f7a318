#include "minigames/blast/board/BlastBoardView.h"

#include <algorithm>

#include "engine/particles/ParticleEffect.h"
#include "engine/pool/ObjectPool.h"
#include "foundation/view/ParticleSpawner.h"
#include "minigames/blast/board/BlastMeasures.h"

namespace
{
constexpr int BlockOrder = 5;
constexpr int EffectOrder = 40;
constexpr float GhostAlpha = 0.5f;

const Template ClearTemplate{"MinigameBlastClearMatchParticle", [](SceneObject& parent)
{
    SceneObject& object = parent.AddChild("Clear");
    const auto spawner = object.Add<ParticleSpawner>();
    spawner->ParticleSystem = object.Add<ParticleEffect>();
    spawner->ParticleSystem->SetOrder(EffectOrder);
    return spawner;
}};

MinigameBlastBlockTypes At(const BlastCells& cells, BlockCell cell)
{
    return cells[static_cast<std::size_t>(cell.row)][static_cast<std::size_t>(cell.column)];
}
} // namespace

bool BlastLanding::Covers(BlockCell cell) const
{
    const auto& cells = BlockShapes::Of(piece.type).cells;
    return std::ranges::find(cells, cell - corner) != cells.end();
}

void BlastBoardView::OnCreate()
{
    for (int row = 0; row < BlastGame::Size; ++row)
        for (int column = 0; column < BlastGame::Size; ++column)
        {
            const auto cell = Object().AddChild("Cell").Add<SpriteView>();
            cell->SetSprite("blast/cell");
            cell->Object().SetPosition(BlastMeasures::PlaceOf({column, row}));
            cell->SetOrder(1);
            const auto block = Object().AddChild("Block").Add<SpriteView>();
            block->Object().SetPosition(BlastMeasures::PlaceOf({column, row}));
            block->SetOrder(BlockOrder);
            block->Object().SetActive(false);
            _blocks.push_back(block);
        }
}

void BlastBoardView::Show(const BlastCells& cells, const std::optional<BlastLanding>& landing)
{
    for (int i = 0; const auto& block : _blocks)
    {
        const BlockCell cell{i % BlastGame::Size, i / BlastGame::Size};
        ++i;
        MinigameBlastBlockTypes color = At(cells, cell);
        const bool isGhost = landing && color == MinigameBlastBlockTypes::None && landing->Covers(cell);
        if (isGhost || (landing && color != MinigameBlastBlockTypes::None && landing->lines.Hold(cell)))
            color = landing->piece.color;
        block->Object().SetActive(color != MinigameBlastBlockTypes::None);
        block->SetSprite(BlastMeasures::BlockOf(color));
        block->SetAlpha(isGhost ? GhostAlpha : 1);
    }
}

void BlastBoardView::ShowFull(const BlastCells& cells, const BlastLanding& landing)
{
    BlastCells full = cells;
    for (int row = 0; row < BlastGame::Size; ++row)
        for (int column = 0; column < BlastGame::Size; ++column)
            if (landing.lines.Hold({column, row}))
                full[static_cast<std::size_t>(row)][static_cast<std::size_t>(column)] = landing.piece.color;
    Show(full);
}

void BlastBoardView::Burst(const BlockBoard::Lines& lines, MinigameBlastBlockTypes color)
{
    for (int row = 0; row < BlastGame::Size; ++row)
        for (int column = 0; column < BlastGame::Size; ++column)
        {
            if (!lines.Hold({column, row}))
                continue;
            const auto burst = ObjectPool::Take<ParticleSpawner>(ClearTemplate, Object(), BlastMeasures::PlaceOf({column, row}));
            static constexpr std::array pictures{"effects/fx_chip", "effects/fx_dot", "effects/fx_spark"};
            burst->ParticleSystem->Settings = {.Picture = pictures[static_cast<std::size_t>(row + column) % pictures.size()],
                                               .Burst = 5,
                                               .Area = {0.9f, 0.9f},
                                               .Speed = {1.5f, 4.5f},
                                               .Gravity = 7,
                                               .Drag = 0.8f,
                                               .Life = {0.4f, 0.8f},
                                               .Size = {0.14f, 0.36f},
                                               .Colors = {BlastMeasures::LightOf(color), BlastMeasures::LightOf(color), Color::White()},
                                               .Rotation = {0, 360},
                                               .Spin = {-200, 200}};
            burst->PlayParticle(1.5f);
        }
}
