/*
 * Builds the sequences in which cleared blocks vanish. ClearBlocks takes its times from the
 * distance to a centre, ClearBlocksWithDynamite from the order of the list; both let Vanish handle
 * the block's picture and Burst the particles. The pictures and effects come from the object pool,
 * and a picture goes back there once it has shrunk. The sequences hold callbacks that start
 * further tweens, so they end before the last picture is gone.
 */
#include "minigames/blockpuzzle/feedback/BlockClearWaves.h"

#include <algorithm>
#include <set>

#include "engine/pool/ObjectPool.h"
#include "engine/render/SpriteView.h"
#include "engine/tween/TweenTargets.h"
#include "foundation/device/VibrationController.h"
#include "foundation/registry/ControllerManager.h"
#include "foundation/util/CommonUtil.h"
#include "foundation/view/ParticleSpawner.h"
#include "minigames/blockpuzzle/board/BlockGlow.h"

namespace
{
constexpr int BlockOrder = 6; // over a piece that already lies there
constexpr int StarOrder = 40;
constexpr float VanishSeconds = 0.04f;

const Template VanishingBlockTemplate{"VanishingBlock", [](SceneObject& parent)
{
    const auto block = parent.AddChild("VanishingBlock").Add<SpriteView>();
    block->SetOrder(BlockOrder);
    block->SetGlow(BlockGlow::Lit);
    return block;
}};

// Both effects share this builder, so stars and explosions have the same order, above the
// vanishing blocks. The spawner and the effect it plays sit on one object, which makes them a
// single thing to take from the pool.
Ref<ParticleSpawner> AddBurst(SceneObject& parent, const ParticleSettings& settings)
{
    SceneObject& object = parent.AddChild("Burst");
    const auto spawner = object.Add<ParticleSpawner>();
    spawner->ParticleSystem = object.Add<ParticleEffect>();
    spawner->ParticleSystem->SetOrder(StarOrder);
    spawner->ParticleSystem->Settings = settings;
    return spawner;
}

const Template StarTemplate{"BlockStar", [](SceneObject& parent)
{
    return AddBurst(parent, {.Picture = "effects/fx_star",
                             .Burst = 1,
                             .Area = {0.5f, 0.5f},
                             .Speed = {0.8f, 2.2f},
                             .Gravity = 4,
                             .Life = {0.45f, 0.8f},
                             .Size = {0.3f, 0.48f},
                             .EndSize = 0.4f,
                             .Colors = {Color::FromHex(0xFFCB47), Color::FromHex(0xFFE27A), Color::White()},
                             .Rotation = {-40, 40},
                             .Spin = {-160, 160}});
}};

const Template ExplosionTemplate{"BlockExplosion", [](SceneObject& parent)
{
    return AddBurst(parent, {.Picture = "effects/fx_dot",
                             .Burst = 14,
                             .Area = {0.4f, 0.4f},
                             .Speed = {1.5f, 5},
                             .Gravity = 6,
                             .Drag = 1,
                             .Life = {0.3f, 0.7f},
                             .Size = {0.16f, 0.5f},
                             .EndSize = 0.2f,
                             .Colors = {Color::FromHex(0xFF9A3D), Color::FromHex(0xFFCB47), Color::FromHex(0xF25C62), Color::White()}});
}};
} // namespace

void BlockClearWaves::OnCreate() { _vibrationController = ControllerManager::Instance->VibrationController; }

// First gathers the different distances in order, then gives each place the rank of its own.
// Distances 0, 1, 1 and 1.414 make three waves, so the times are 0, 0.032, 0.032 and 0.064. The
// result has one time for each place, in the order of the places, and is empty if there are none.
std::vector<float> BlockClearWaves::TimesFrom(Vector2 centre, const std::vector<Vector2>& places)
{
    // Rounded, because places equally far away may differ in the last digits of a float and would
    // then fall into separate waves. The set is filled and searched with the same function, so the
    // search below finds each distance.
    const auto distance = [centre](Vector2 place)
    { return CommonUtil::PrecisionRoundFloat((place - centre).Length(), 3); };
    std::set<float> waves;
    for (const Vector2 place : places)
        waves.insert(distance(place));

    std::vector<float> times;
    for (const Vector2 place : places)
    {
        const auto wave = std::distance(waves.begin(), waves.find(distance(place)));
        times.push_back(SecondsBetweenWaves * static_cast<float>(wave));
    }
    return times;
}

// The lists of places and times keep the order of the blocks, so one index serves all three.
Tween BlockClearWaves::ClearBlocks(Vector2 centre, const std::vector<Block>& blocks)
{
    std::vector<Vector2> places;
    for (const Block& block : blocks)
        places.push_back(block.place);
    const std::vector<float> times = TimesFrom(centre, places);

    Sequence waves;
    for (auto next = places.begin(); next != places.end(); ++next)
    {
        const auto i = static_cast<std::size_t>(next - places.begin());
        const Vector2 place = *next;
        waves.InsertCallback(times[i], [this, place] { Burst(StarTemplate, place); });
        // Looks only at the places before this one; if none is equal, the search ends at next
        // itself. A place named again therefore gets its star but no second picture. Places are
        // compared exactly, so a repeated block must carry the very same place.
        if (std::find(places.begin(), next, place) == next) // for the first time
            Vanish(blocks[i], times[i], waves);
    }
    return waves.Start(this);
}

// The list's order is the order of the explosions: the third block goes off at 0.08 seconds.
// Unlike in ClearBlocks, a block listed twice gets a second picture as well.
Tween BlockClearWaves::ClearBlocksWithDynamite(const std::vector<Block>& blocks)
{
    constexpr float secondsBetween = 0.04f;
    Sequence explosions;
    for (float time = 0; const Block& block : blocks)
    {
        // The place is copied, since the callback runs after this method has returned and the
        // caller's list may be gone by then.
        explosions.InsertCallback(time, [this, place = block.place] { Burst(ExplosionTemplate, place); });
        Vanish(block, time, explosions);
        time += secondsBetween;
    }
    return explosions.Start(this);
}

void BlockClearWaves::Vanish(const Block& block, float time, Sequence& waves)
{
    // Taken now and not in the callback, so that the block is still to be seen while it waits for
    // its turn.
    const auto picture = ObjectPool::Take<SpriteView>(VanishingBlockTemplate, Object(), block.place);
    picture->SetSprite(block.picture);
    waves.InsertCallback(time, [this, picture]
    {
        _vibrationController->VibratePresetInGame(HapticPresetTypes::LightImpact);
        // A tween of its own, which the sequence doesn't wait for: it runs for another 0.04
        // seconds after its callback. The picture may go back to the pool only when it has ended,
        // as the tween still scales it until then.
        ScaleTo(picture->Object(), 0.5f, VanishSeconds)
            .SetEase(Ease::Linear)
            .OnComplete([picture] { ObjectPool::Return(picture); })
            .Start(this);
    });
}

void BlockClearWaves::Burst(const Template& effect, Vector2 place)
{
    ObjectPool::Take<ParticleSpawner>(effect, Object(), place)->PlayParticle(1);
}
