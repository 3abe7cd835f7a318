/*
 * Builds the node tree of an egg in the hatching scenery and fills the fields through which its
 * controller moves it. AddEgg makes the place for the pet, the egg graphic, the layer for sparks
 * and finally the burst effects. The graphic's parts carry fixed names, and the skins use the same
 * names to say which sprite each part has for a kind of egg. AddEggButton stretches over the
 * rectangle that AddEgg stores in the controller, so AddEgg has to run first.
 */
#include "pets/eggs/stage/EggTemplate.h"

#include "engine/core/Format.h"
#include "engine/render/Sorting.h"
#include "pets/eggs/egg/EggClips.h"
#include "pets/eggs/stage/BurstTemplates.h"
#include "pets/eggs/stage/HatchLayers.h"

namespace
{
constexpr Vector2 ShellSize{254, 318};
constexpr float FootHeight = 5; // above the lower edge: it stands a little in the cushion
constexpr float PetUnit = 82.5f; // of the screen

// What glows through the shell before it bursts, from common to legendary.
constexpr Color Glows[] = {Color::FromHex(0xDAD8F0), Color::FromHex(0x5BE38F), Color::FromHex(0x5DB2FF),
                           Color::FromHex(0xE08CFF), Color::FromHex(0xFFA02E)};

using Skin = std::map<std::string, std::string>;
Skin SkinOf(const std::string& kind)
{
    // The keys repeat the names that AddShell and AddBody give to their parts, so a part is
    // renamed in both places. Inside and Crack have no entry: they look the same for each kind.
    Skin skin{{"Whole", "eggs/egg_" + kind},
              {"Top", "eggs/egg_" + kind + "_top"},
              {"Bottom", "eggs/egg_" + kind + "_bottom"}};
    // Nine pieces share three drawings per kind: i % 3 + 1 runs 1, 2, 3, 1, 2, 3 and so on, so
    // Piece5 (i = 4) gets drawing 2. AddBody counts the same way.
    for (int i = 0; i < 9; ++i)
        skin[Format("Piece{0}", i + 1)] = Format("eggs/shell_{0}_{1}", kind, i % 3 + 1);
    return skin;
}

Ref<Image> AddPart(const ui::Area& parent, const std::string& part, Vector2 place, const std::string& sprite,
                   float alpha = 0)
{
    // Without an alpha of its own a part starts invisible. Here only Whole and Shadow pass 1,
    // which leaves an unbroken egg on its shadow.
    const auto image = parent.Image(ui::At(place.x, place.y), sprite);
    image->Object().SetName(part);
    image->SetAlpha(alpha);
    return image;
}

// All drawings of the egg share their origin, near its middle. Of each the middle is given from there.
void AddShell(const ui::Area& body)
{
    // The pivot lies 5 above the lower edge, so the shell tips and stretches around its foot. The
    // position is that of the pivot: 2 - 159 + 5 = -152, which puts the middle of the box at 2 and
    // its lower edge at -157.
    const ui::Place standing{.pivot = {0.5f, FootHeight / ShellSize.y},
                             .position = {0, 2 - ShellSize.y / 2 + FootHeight},
                             .size = ShellSize};
    const ui::Area shell = body.Box(standing, "Shell");
    AddPart(shell, "Inside", {0, 47}, "eggs/egg_inside");
    AddPart(shell, "Bottom", {0, -58}, "eggs/egg_bronze_bottom");
    AddPart(shell, "Top", {-0.5f, 81}, "eggs/egg_bronze_top");
    AddPart(shell, "Whole", {0, 0}, "eggs/egg_bronze", 1);
    AddPart(shell, "Crack", {0, 0}, "eggs/egg_crack_1");
}

void AddAura(const ui::Area& graphic)
{
    const ui::Area aura = graphic.Box(ui::Centre(), "Aura");
    aura.Add<SortingGroup>()->Order = HatchLayers::Aura;
    aura.Add<UiGroup>();
    const auto picture = aura.Image(ui::Centre(), "eggs/egg_aura");
    // The last key repeats the alpha of the first, 0.8, so the loop closes without a jump.
    const Clip breathe{{.Name = "Breathe",
                        .Length = 2.6f,
                        .IsLooping = true,
                        .Tracks = {{.Alpha = {{0, 0.8f}, {1.3f, 0.5f}, {2.6f, 0.8f}}}}}};
    picture->Object().Add<ClipPlayer>()->PlaysWhenShown = breathe;
    // Glow1 to Glow5 follow the order of Glows. The colour brings its own alpha, which must be 0
    // here to keep the glow hidden.
    for (int i = 0; i < static_cast<int>(std::size(Glows)); ++i)
        AddPart(aura, Format("Glow{0}", i + 1), {0, 0}, "eggs/egg_aura")->SetColor(Glows[i].WithAlpha(0));
}

void AddBody(const ui::Area& graphic)
{
    const ui::Area body = graphic.Box(ui::Centre(), "Body");
    // The body sorts above the pet, so a shell that still stands covers it, while the aura sorts
    // even below the cushion.
    body.Add<SortingGroup>()->Order = HatchLayers::Egg;
    AddPart(body, "Shadow", {0, -146}, "eggs/egg_shadow", 1)->SetOwnSize(1 / 1.95f);
    AddPart(body, "MarksRight", {174, 103}, "eggs/egg_wobble")->SetOwnSize(1 / 1.95f);
    AddPart(body, "MarksLeft", {-174, 83}, "eggs/egg_wobble")->SetOwnSize(1 / 1.95f);
    // The same drawing serves both sides; the negative x scale mirrors it.
    body.Object().FindChild("MarksLeft")->SetLocalScale({-1, 1, 1});
    AddShell(body);
    for (int i = 0; i < 9; ++i)
        AddPart(body, Format("Piece{0}", i + 1), {0, 0}, Format("eggs/shell_bronze_{0}", i % 3 + 1));
}

Ref<ClipPlayer> AddGraphic(const ui::Area& parent, float scale)
{
    // The scale sits on this node, so all offsets further down are written for an egg at full
    // size.
    const ui::Area graphic = parent.Box(ui::Centre(), "EggGraphic");
    graphic.Object().SetLocalScale(scale);
    AddAura(graphic);
    AddBody(graphic);
    // The player sits on the node above both Aura and Body, so the parts of both are below it.
    const auto player = graphic.Add<ClipPlayer>();
    player->Skins = {{"bronze", SkinOf("bronze")}, {"silver", SkinOf("silver")}, {"gold", SkinOf("gold")},
                     // The page that sells a single egg, free or not, always gives a bronze one.
                     {"free", SkinOf("bronze")}, {"golden", SkinOf("bronze")}};
    return player;
}

// The pet lands on the cushion, at the size that the scale given to it makes of this place.
void AddPetPlace(const ui::Area& scenery, BaseEggController& egg)
{
    const ui::Area place = scenery.Box(ui::At(-20, 71), "OpenedEggPet");
    place.Add<SortingGroup>()->Order = HatchLayers::Pet;
    // A pet that gets the scale PetScale comes out at PetUnit, since the two PetScale factors
    // cancel out.
    place.Object().SetLocalScale(PetUnit / BaseEggController::PetScale);
    egg._openedEggPetParent = &place.Object();
    egg._petSpawnPointRectTransform = place.Object().Rectangle();
}
} // namespace

void AddEgg(const ui::Area& scenery, const Ref<BaseEggController>& egg, float height, float scale)
{
    AddPetPlace(scenery, *egg);

    const ui::Area light = scenery.Box(ui::At(0, 122), "EggPlace");
    // The box isn't below the scaled graphic, so its size is multiplied here: a scale of 0.5 gives
    // 127 by 159. The tap area of AddEggButton follows from it.
    const ui::Area place = light.Box(ui::At(0, height, ShellSize.x * scale, ShellSize.y * scale), "Egg");
    egg->_rectTransform = place.Object().Rectangle();
    egg->_eggSkeletonGraphic = AddGraphic(place, scale);
    egg->_eggIdleAnimations = EggClips::Idle();
    egg->_eggDamageStateAnimationDict = EggClips::Cracks();
    egg->_petRarityFullDamageAnimationDict = EggClips::Bursts();
    egg->_eggDamageStateAudioClipDict = {{EggDamageStates::LowDamage, "egg_crack_1"},
                                         {EggDamageStates::MediumDamage, "egg_crack_2"},
                                         {EggDamageStates::HighDamage, "egg_crack_3"},
                                         {EggDamageStates::FullDamage, "egg_glow_1"}};

    const ui::Area sparks = scenery.Box(ui::Centre(), "EggDamage");
    sparks.Add<SortingGroup>()->Order = HatchLayers::Sparks;
    egg->_eggDamageParticle = EggDamageTemplate;
    egg->_eggDamageParticleContainer = &sparks.Object();
    // The point hangs on the egg's box and not on the scaled graphic, so it stays 30 above the
    // middle at any scale. The container is a separate node, in the layer above the egg.
    egg->_eggDamageParticleSpawnPointRectTransform = place.Box(ui::At(0, 30), "EggDamagePoint").Object().Rectangle();

    AddBurstEffects(scenery, egg);
}

Ref<Button> AddEggButton(const Ref<BaseEggController>& egg)
{
    // The button has no sprite and a clear face, so the egg below it stays in view. The handler
    // holds its own copy of the Ref.
    const auto button =
        ui::Button(egg->_rectTransform, ui::Fill(), Sprite(), [egg] { egg->OnEggButtonClicked(); });
    button->Face->SetColor(Color::Clear());
    button->ClickSound = ""; // it cracks
    button->Object().SetName("EggButton");
    return button;
}
