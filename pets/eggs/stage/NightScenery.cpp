/*
 * Puts together the night scene in which eggs hatch: stars, turning light, hill, flowers, twinkles
 * and a cushion on a ground that covers the screen. NightScenery calls the other functions with
 * its own colours; they take any area, so other sceneries can use them with different ones. Places
 * count from the middle of the area.
 */
#include "pets/eggs/stage/NightScenery.h"

#include "engine/clips/ClipPlayer.h"
#include "foundation/ui/WholeScreenImage.h"
#include "pets/eggs/stage/HatchLayers.h"

namespace
{
// Four degrees a second. The linear ease keeps the speed even, so the step from 360 back to 0
// can't be seen.
const Clip Turn{
    {.Name = "Turn", .Length = 90, .IsLooping = true, .Tracks = {{.Turn = {{0, 0}, {90, 360, Ease::Linear}}}}}};

// From the middle of the screen.
constexpr Vector2 Stars[] = {{-444, 750}, {-328, 870}, {-190, 700}, {160, 840},  {320, 660},  {445, 780},
                             {-410, 440}, {-470, 200}, {470, 400},  {390, 160}, {-40, 890}, {-290, 320}};

void AddStars(const ui::Area& sky)
{
    for (int i = 0; i < static_cast<int>(std::size(Stars)); ++i)
    {
        // Stars 0, 3, 6 and 9 are a little larger than the rest.
        const float size = i % 3 == 0 ? 10 : 8;
        sky.Image(ui::At(Stars[i].x, Stars[i].y, size, size), "effects/fx_dot")
            ->SetColor(Color::FromHex(0xE4DCFF, 0.7f));
    }
}
} // namespace

ui::Area ui::NightScenery(Parent page)
{
    const auto ground = WholeScreenImage(page, "eggs/hatch_ground_night");
    ground->Object().Add<SortingGroup>();
    const Area scenery(ground);
    AddStars(scenery);
    TurningLight(scenery, 130, 1350, Color::FromHex(0xFFEFC4, 0.42f));
    Hill(scenery, Color::FromHex(0x6A59C1));
    Flowers(scenery);
    Twinkles(scenery, Color::FromHex(0xFFF3C2));

    const auto cushion = scenery.Image(At(0, -223, 717, 228), "pet_widgets/cushion");
    // The cushion gets an order of its own because the egg's aura must pass behind it and the pet
    // and egg in front.
    cushion->SetOrder(HatchLayers::Cushion);
    return scenery;
}

// It reaches below the lower edge of any phone.
Ref<Image> ui::Hill(const Area& scenery, Color tint)
{
    constexpr float top = -160;
    // From the hill's top to the lower edge of the area. At a height of 1920 this is 960 - 160 =
    // 800 and the hill keeps its 1100; at 2600 it is 1140, and the hill grows to that. The top
    // stays at -160, as the middle is placed half a height below it.
    const float below = scenery.Object().Rectangle()->Size().y / 2 + top;
    const float height = std::max(1100.0f, below);
    const auto hill = scenery.Image(At(0, top - height / 2, 1080, height).Wide(), "eggs/hatch_hill");
    hill->SetColor(tint);
    return hill;
}

Ref<Image> ui::Flowers(const Area& scenery)
{
    return scenery.Image(At(-2, -536), "eggs/hatch_flowers");
}

// One after the other, each for a moment.
ui::Area ui::Twinkles(const Area& scenery, Color color)
{
    struct Twinkle
    {
        Vector2 place;
        float size;
    };
    constexpr Twinkle twinkles[] = {{{-326, 460}, 48}, {{310, 490}, 64}, {{360, 60}, 36}, {{-350, 0}, 32}};
    constexpr float step = 0.9f;
    ClipContent clip{.Name = "Twinkle", .Length = step * std::size(twinkles), .IsLooping = true};
    const Area box = scenery.Box(Centre(), "Twinkles");
    for (int i = 0; i < static_cast<int>(std::size(twinkles)); ++i)
    {
        const auto& [place, size] = twinkles[i];
        const auto spark = box.Image(At(place.x, place.y, size, size), "effects/fx_spark");
        spark->SetColor(color);
        // The track below finds its spark by this name, so each needs a different one.
        spark->Object().SetName("Spark" + std::to_string(i));
        const float time = step * i;
        // A spark rests at 0.55 until its turn, swells for 0.4 seconds and shrinks back by the end
        // of its step. Spark1 starts at 0.9, peaks at 1.3 and rests again at 1.8. The last one
        // ends at 3.6, exactly the length of the clip.
        clip.Tracks.push_back({.Part = spark->Object().Name(),
                               .Scale = {{0, {0.55f, 0.55f}},
                                         {time, {0.55f, 0.55f}},
                                         {time + 0.4f, {1.15f, 1.15f}},
                                         {time + step, {0.55f, 0.55f}}}});
    }
    box.Add<ClipPlayer>()->PlaysWhenShown = clip;
    box.Add<UiGroup>();
    return box;
}

Ref<Image> ui::TurningLight(const Area& scenery, float height, float width, Color color)
{
    // Width serves for both sides: a square picture covers the same circle at every angle.
    const auto light = scenery.Image(At(0, height, width, width), "pet_widgets/pet_light");
    light->SetColor(color);
    light->Object().Add<ClipPlayer>()->PlaysWhenShown = Turn;
    return light;
}
