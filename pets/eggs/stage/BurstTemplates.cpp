#include "pets/eggs/stage/BurstTemplates.h"

#include "engine/render/Sorting.h"
#include "foundation/ui/kit/Palette.h"
#include "foundation/view/ParticleSpawner.h"
#include "pets/eggs/stage/BurstEffect.h"
#include "pets/eggs/stage/HatchLayers.h"
#include "pets/eggs/stage/NightScenery.h"
#include "pets/offers/PetRarityTable.h"
#include "pets/widgets/PetRarity.h"

namespace
{
// Seconds after the burst: the silhouette turns into the pet, and the scene comes to rest.
constexpr float Reveal = 0.74f;
constexpr float Rest = 1.5f;

Color HillTint(PetRarityTitles rarity)
{
    switch (rarity)
    {
    case PetRarityTitles::Uncommon:
        return Color::FromHex(0x31BB90);
    case PetRarityTitles::Rare:
        return Color::FromHex(0x5785EA);
    case PetRarityTitles::Epic:
        return Color::FromHex(0x935FE9);
    case PetRarityTitles::Legendary:
        return Color::FromHex(0xA859B1);
    default:
        return Color::FromHex(0x9594BA);
    }
}

Ref<BurstEffect> AddEffect(const ui::Area& scenery, const std::string& name, int layer,
                           const Ref<BaseEggController>& egg)
{
    const ui::Area box = scenery.Box(ui::Fill(), name);
    box.Add<SortingGroup>()->Order = layer;
    const auto effect = box.Add<BurstEffect>();
    effect->_egg = egg;
    effect->_player = box.Add<ClipPlayer>();
    box.Object().SetActive(false);
    return effect;
}

Ref<Image> AddHidden(const Ref<Image>& image, const std::string& part)
{
    image->Object().SetName(part);
    image->SetAlpha(0);
    return image;
}

Ref<ParticleEffect> AddParticles(const ui::Area& box, Vector2 place, const ParticleSettings& settings, float delay = 0)
{
    const auto particles = box.Box(ui::At(place.x, place.y), "Particles").Add<ParticleEffect>();
    particles->Settings = settings;
    particles->SetStartDelay(delay);
    return particles;
}

// Day breaks in the colours of the pet's rarity.
const Clip& DayBreak()
{
    static const Clip clip{{.Name = "DayBreak",
                            .Length = Rest,
                            .Tracks = {{.Part = "Ground", .Alpha = {{0.1f, 1}}},
                                       {.Part = "Hill", .Alpha = {{0.1f, 1}}},
                                       {.Part = "Rays",
                                        .Turn = {{0, 0}, {Rest, 34, Ease::OutQuad}},
                                        .Scale = {{0, {0.2f, 0.2f}}, {0.2f, {1, 1}, Ease::OutCubic}},
                                        .Alpha = {{0, 0.6f}, {Reveal, 0.6f}, {Rest, 0}}},
                                       {.Part = "HillRays",
                                        .Turn = {{0, 0}, {Rest, 34, Ease::OutQuad}},
                                        .Scale = {{0, {0.2f, 0.2f}}, {0.2f, {1, 1}, Ease::OutCubic}},
                                        .Alpha = {{0, 0.2f}, {Reveal, 0.2f}, {Rest, 0}}},
                                       {.Part = "Light", .Alpha = {{0, 0}, {Reveal, 0}, {Rest, 0.75f}}},
                                       {.Part = "Flowers", .Alpha = {{0, 0}, {Reveal, 0}, {Rest, 1}}},
                                       {.Part = "Twinkles", .Alpha = {{0, 0}, {Reveal, 0}, {Rest, 1}}}}}};
    return clip;
}

Ref<SceneObject> AddScenery(const ui::Area& scenery, PetRarityTitles rarity, const Ref<BaseEggController>& egg)
{
    const auto effect = AddEffect(scenery, "Scenery" + NameOf(rarity), HatchLayers::RarityScenery, egg);
    effect->_clip = DayBreak();
    const ui::Area box(effect);
    const ui::Place rays = ui::At(0, BurstHeight, 3000, 3000);
    AddHidden(box.Image(ui::Fill(), RaritySprite("eggs/hatch_ground_", rarity)), "Ground");
    AddHidden(ui::TurningLight(box, BurstHeight, 1600, Color::White()), "Light");
    AddHidden(box.Image(rays, "eggs/burst_rays"), "Rays");
    AddHidden(ui::Hill(box, HillTint(rarity)), "Hill");
    AddHidden(box.Image(rays, "eggs/burst_rays"), "HillRays");
    AddHidden(ui::Flowers(box), "Flowers");
    ui::Twinkles(box, Color::White()).Object().Find<UiGroup>()->Alpha = 0;

    // From behind the pet, when it shows itself.
    const ParticleSettings stars{.Picture = "effects/fx_star",
                                 .Burst = 5 + 5 * static_cast<int>(rarity),
                                 .Area = {560, 460},
                                 .Speed = {1000, 3000},
                                 .Gravity = 300,
                                 .Drag = 0.93f,
                                 .Life = {0.8f, 1.5f},
                                 .Size = {40, 84},
                                 .EndSize = 0.3f,
                                 .Colors = {Palette::Yellow, Color::White()},
                                 .Rotation = {-30, 30},
                                 .Spin = {-160, 160}};
    effect->_particles = {AddParticles(box, {0, BurstHeight}, stars, Reveal)};
    return &effect->Object();
}

// Two cannons below the screen's corners.
void AddConfetti(const ui::Area& box, BurstEffect& effect)
{
    const ParticleSettings confetti{
        .Picture = "effects/fx_chip",
        .Burst = 34,
        .Area = {60, 60},
        .Spread = 34,
        .Speed = {1500, 3300},
        .Gravity = 1500,
        .Drag = 0.75f,
        .Life = {1.8f, 3},
        .Size = {22, 42},
        .Colors = {Palette::Pink, Palette::Cyan, Palette::Yellow, Palette::Green, Palette::Purple},
        .Rotation = {0, 360},
        .Spin = {-420, 420}};
    for (const float side : {-1.0f, 1.0f})
    {
        const auto cannon = AddParticles(box, {620 * side, -760}, confetti, Reveal);
        cannon->Settings.Direction = 90 + 24 * side;
        effect._particles.push_back(cannon);
    }
}

// The rarer the pet, the more there is to see and to hear.
Ref<SceneObject> AddCheers(const ui::Area& scenery, PetRarityTitles rarity, const Ref<BaseEggController>& egg)
{
    const auto effect = AddEffect(scenery, "Cheers" + NameOf(rarity), HatchLayers::Sparks, egg);
    // Blinds for a moment, so that nobody sees the pet come.
    ClipContent clip{.Name = "Cheers",
                     .Length = Rest,
                     .Tracks = {{.Part = "Blink", .Alpha = {{0, 0.95f}, {0.08f, 0.95f}, {0.3f, 0, Ease::OutQuad}}}},
                     .Events = {{Reveal, "egg_reveal"}}};
    if (rarity >= PetRarityTitles::Rare)
        clip.Events.push_back({Reveal + 0.5f, "egg_sparkle"});
    effect->_clip = clip;

    const ui::Area box(effect);
    AddHidden(ui::Block(box, ui::Fill(), Color::White()), "Blink");
    if (rarity >= PetRarityTitles::Epic)
        AddConfetti(box, *effect);
    return &effect->Object();
}

// Behind the pet, so that its silhouette stands out.
Ref<SceneObject> AddFlash(const ui::Area& scenery, const Ref<BaseEggController>& egg)
{
    const auto effect = AddEffect(scenery, "Flash", HatchLayers::Flash, egg);
    effect->_clip = ClipContent{.Name = "Flash",
                                .Length = Rest,
                                .Tracks = {{.Part = "Glare",
                                            .Scale = {{0, {0.3f, 0.3f}},
                                                      {0.12f, {1.15f, 1.15f}, Ease::OutCubic},
                                                      {0.4f, {1, 1}},
                                                      {Rest, {1.1f, 1.1f}}},
                                            .Alpha = {{0, 1}, {Reveal, 0.95f}, {Rest, 0}}}}};
    const ui::Area box(effect);
    AddHidden(box.Image(ui::At(0, BurstHeight), "eggs/burst_flash"), "Glare");
    const ParticleSettings sparks{.Picture = "effects/fx_spark",
                                  .Burst = 26,
                                  .Area = {500, 500},
                                  .Speed = {900, 3000},
                                  .Drag = 0.95f,
                                  .Life = {0.6f, 1.2f},
                                  .Size = {40, 90},
                                  .EndSize = 0.2f,
                                  .Spin = {-90, 90}};
    const ParticleSettings dots{.Picture = "effects/fx_dot",
                                .Burst = 18,
                                .Area = {500, 500},
                                .Speed = {600, 2400},
                                .Drag = 0.95f,
                                .Life = {0.5f, 1},
                                .Size = {14, 26},
                                .EndSize = 0.3f};
    effect->_particles = {AddParticles(box, {0, BurstHeight}, sparks), AddParticles(box, {0, BurstHeight}, dots)};
    return &effect->Object();
}
} // namespace

void AddBurstEffects(const ui::Area& scenery, const Ref<BaseEggController>& egg)
{
    for (const PetRarityTitles rarity : AllRarities)
    {
        egg->_petRarityFullDamageBackParticleParentDict[rarity] = AddScenery(scenery, rarity, egg);
        egg->_petRarityFullDamageFrontParticleParentDict[rarity] = AddCheers(scenery, rarity, egg);
    }
    egg->_eggFullDamageGeneralParticleParent = AddFlash(scenery, egg);
}

const Template EggDamageTemplate{"EggDamage", [](SceneObject& parent)
{
    SceneObject& object = parent.AddChild("EggDamage");
    const auto spawner = object.Add<ParticleSpawner>();
    spawner->ParticleSystem = object.Add<ParticleEffect>();
    spawner->ParticleSystem->Settings = {.Picture = "effects/fx_spark",
                                         .Burst = 6,
                                         .Speed = {2.5f, 5},
                                         .Drag = 0.95f,
                                         .Life = {0.25f, 0.5f},
                                         .Size = {0.16f, 0.34f},
                                         .EndSize = 0.2f};
    // The egg turns the whole effect; what falls must fall down.
    SceneObject& upright = object.AddChild("Chips");
    upright.SetLocalAngles({0, 0, 45});
    upright.Add<ParticleEffect>()->Settings = {
        .Picture = "effects/fx_chip",
        .Burst = 12,
        .Spread = 200,
        .Speed = {2.5f, 6.5f},
        .Gravity = 16,
        .Life = {0.45f, 0.85f},
        .Size = {0.13f, 0.34f},
        .EndSize = 0.7f,
        .Colors = {Palette::Paper, Palette::Cream, Color::FromHex(0xDCD6EA)},
        .Rotation = {0, 360},
        .Spin = {-500, 500}};
    return spawner;
}};
