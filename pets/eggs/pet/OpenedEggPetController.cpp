#include "pets/eggs/pet/OpenedEggPetController.h"

#include "pets/eggs/pet/HatchedPetClips.h"
#include "pets/view/PetClips.h"
#include "pets/view/PetTemplates.h"

namespace
{
// In the space of a part's sprites; the halo is as wide again.
constexpr float OutlineWidth = 0.127f;
constexpr int OutlineOrder = 0; // below all sprites of a pet
constexpr int HaloOrder = -2;   // and below its shadow

Color HaloColorOf(PetRarityTitles rarity)
{
    switch (rarity)
    {
    case PetRarityTitles::Uncommon:
        return Color::FromHex(0xC2F7A6);
    case PetRarityTitles::Rare:
        return Color::FromHex(0xA6DCFF);
    case PetRarityTitles::Epic:
        return Color::FromHex(0xDDB8FF);
    case PetRarityTitles::Legendary:
        return Color::FromHex(0xFFE386);
    default:
        return Color::FromHex(0xD5D3E2);
    }
}
} // namespace

Color OpenedEggPetController::OutlineColorOf(PetRarityTitles rarity)
{
    switch (rarity)
    {
    case PetRarityTitles::Common:
        return {0.1764706f, 0.1764706f, 0.1764706f, 0.7f};
    case PetRarityTitles::Uncommon:
        return {0.1176471f, 1, 0, 0.6f};
    case PetRarityTitles::Rare:
        return {0, 0.4392157f, 0.8666667f, 1};
    case PetRarityTitles::Epic:
        return {0.4937556f, 0.04894981f, 0.9433962f, 0.8f};
    case PetRarityTitles::Legendary:
        return {1, 0.5019608f, 0, 1};
    }
    return Color::Black();
}

void OpenedEggPetController::InitializeVariables()
{
    BasePetController::InitializeVariables();
    _targetOutlineAlpha = 0;
}

void OpenedEggPetController::InitalizeOpenedEggPet(float targetOutlineAlpha, Color outlineColor)
{
    _targetOutlineAlpha = targetOutlineAlpha;
    for (const auto* outlines : {&_bodyPartOutlineSpriteRenderers, &_haloSpriteRenderers})
        for (const auto& outline : *outlines)
            if (outline)
                outline->Destroy();
    _bodyPartOutlineSpriteRenderers.clear();
    _haloSpriteRenderers.clear();

    _bodyPartSpriteRenderers = PetParent->FindAllInChildren<SpriteView>();
    for (const auto& sprite : _bodyPartSpriteRenderers)
    {
        _bodyPartOutlineSpriteRenderers.push_back(AddOutline(sprite, OutlineWidth, OutlineOrder));
        _haloSpriteRenderers.push_back(AddOutline(sprite, 2 * OutlineWidth, HaloOrder));
    }
    SetBodyPartColor(Color::White().WithAlpha(0));
    SetBodyPartTint(Color::White());
    SetBodyPartOutlineColor(outlineColor.WithAlpha(0));
}

Ref<SpriteOutline> OpenedEggPetController::AddOutline(const Ref<SpriteView>& sprite, float width, int order)
{
    const auto outline = sprite->Object().Add<SpriteOutline>();
    outline->Of = sprite;
    outline->Width = width;
    outline->SetOrder(order);
    return outline;
}

void OpenedEggPetController::TriggerAppearFromEggAnimation()
{
    _petAnimator->Play(HatchedPetClips::AppearFromEgg(), [this] { _petAnimator->Play(PetClips::Idle()); },
                       [this](const std::string& event)
    {
        if (event == HatchedPetClips::AppearStart)
            OnAppearFromEggAnimationStart();
        else
            OnAppearFromEggAnimationPetRevealStart();
    });
}

void OpenedEggPetController::SetBodyPartColor(Color color)
{
    for (const auto& sprite : _bodyPartSpriteRenderers)
        if (sprite)
            sprite->SetAlpha(color.a);
}

void OpenedEggPetController::SetBodyPartTint(Color color)
{
    for (const auto& sprite : _bodyPartSpriteRenderers)
        if (sprite)
            sprite->SetGlow(color);
}

void OpenedEggPetController::SetBodyPartOutlineColor(Color color)
{
    for (const auto& outline : _bodyPartOutlineSpriteRenderers)
        if (outline)
            outline->SetColor(color);
    for (const auto& halo : _haloSpriteRenderers)
        if (halo)
            halo->SetColor(HaloColorOf(PetData->rarity).WithAlpha(color.a));
}

void OpenedEggPetController::OnAppearFromEggAnimationStart()
{
    StopShowSilhouetteSequence();
    StopHideSilhouetteSequence();
    StartShowSilhouetteSequence();
}

void OpenedEggPetController::OnAppearFromEggAnimationPetRevealStart()
{
    StopShowSilhouetteSequence();
    StopHideSilhouetteSequence();
    StartHideSilhouetteSequence();
}

void OpenedEggPetController::StartShowSilhouetteSequence()
{
    Sequence show = FadeOutlines(_targetOutlineAlpha, 0.133f);
    for (const auto& sprite : _bodyPartSpriteRenderers)
        if (sprite)
            show.Insert(0, FadeTo(sprite, 1, 0.2f).SetEase(Ease::Linear));
    _showSilhouetteSequence.Start(show);
}

void OpenedEggPetController::StartHideSilhouetteSequence()
{
    Sequence hide = FadeOutlines(0, 0.166f);
    for (const auto& sprite : _bodyPartSpriteRenderers)
        if (sprite)
            hide.Insert(0, GlowTo(sprite, Color::Black(), 0.166f).SetEase(Ease::Linear));
    _hideSilhouetteSequence.Start(hide);
}

Sequence OpenedEggPetController::FadeOutlines(float alpha, float seconds) const
{
    Sequence fade;
    for (const auto* outlines : {&_bodyPartOutlineSpriteRenderers, &_haloSpriteRenderers})
        for (const auto& outline : *outlines)
            if (outline)
                fade.Insert(0, FadeTo(outline, alpha, seconds).SetEase(Ease::InOutSine));
    return fade;
}

const Template OpenedEggPetTemplate{"OpenedEggPet", [](SceneObject& parent)
{
    const auto pet = AddPet<OpenedEggPetController>(parent, "OpenedEggPet");
    pet->_petAnimator = pet->Object().Add<ClipPlayer>();
    return pet;
}};
