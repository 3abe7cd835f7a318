#include "pets/testscene/PetGeneratorTestSceneController.h"

#include <algorithm>
#include <ctime>
#include <filesystem>

#include "engine/app/Device.h"
#include "engine/core/Format.h"
#include "engine/core/Random.h"
#include "engine/core/Time.h"
#include "engine/input/Input.h"
#include "engine/render/Png.h"
#include "engine/render/Renderer.h"
#include "engine/render/Screen.h"
#include "engine/tween/TweenTargets.h"
#include "foundation/registry/ControllerManager.h"
#include "pets/body/BodyConfigController.h"
#include "pets/generator/PetColorRules.h"
#include "pets/offers/PetRarityTable.h"

namespace
{
constexpr float DropHeight = 1;
constexpr float ChangeDelay = 0.8f; // the effect hides the change
constexpr Vector2 TextPlace{-0.25f, 2.8f};
constexpr float TextRise = 2;

template <class Item>
const Item& AnyOf(const std::vector<Item>& items)
{
    return items.at(Random::Range(0, static_cast<int>(items.size())));
}
} // namespace

void PetGeneratorTestSceneController::OnStart()
{
    _bodyConfigController = ControllerManager::Instance->BodyConfigController;
    _informationText->Object().SetActive(false);
    GenerateRandomPet(false);
}

void PetGeneratorTestSceneController::OnUpdate()
{
    if (Input::WentDown("E"))
    {
        _changeParticle->Play();
        After(ChangeDelay, [this] { GenerateRandomPet(true); });
    }
    if (Input::WentDown("Space"))
        GenerateRandomPet(false);
    if (Input::WentDown("C"))
        _backgroundImage->SetSprite(AnyOf(_randomBackgrounds));
    if (Input::WentDown("L"))
    {
        _loveParticle->Play();
        TakeHiResShot();
    }
    if (Input::WentDown("Right Mouse Button"))
        ShowInfoText(AnyOf(_randomTexts), TextRise, false);
}

void PetGeneratorTestSceneController::GenerateRandomPet(bool isDropped)
{
    if (isDropped)
        DropPet();

    const auto pet = std::make_shared<PetDTO>();
    ChooseLooks(*pet);
    KeepToRarity(*pet);
    ChooseColors(*pet);
    _generatorTestPetController->InitializePet(pet);
}

void PetGeneratorTestSceneController::DropPet()
{
    _fall.Stop();
    _generatorTestPetController->Object().SetLocalPosition({0, DropHeight});
    _fall.Start(LocalMoveYTo(_generatorTestPetController, 0, _fallDuration).SetEase(_fallEase).SetDelay(_fallDelay));
}

template <class Visit>
void PetGeneratorTestSceneController::ForEachLook(PetDTO& pet, Visit visit) const
{
    const BodyConfigController& all = *_bodyConfigController;
    visit(pet.bodyShape.shape, all.GetBodyShapeItemsConfig(), &BodyShapeItemConfig::BodyShape, _shape);
    visit(pet.earBodyPart.type, all.GetEarBodyPartItemsConfig(), &EarBodyPartItemConfig::EarType, _ear);
    visit(pet.eyeBodyPart.type, all.GetEyeBodyPartItemsConfig(), &EyeBodyPartItemConfig::EyeType, _eye);
    visit(pet.footBodyPart.type, all.GetFootBodyPartItemsConfig(), &FootBodyPartItemConfig::FootType, _foot);
    visit(pet.hairBodyPart.type, all.GetHairBodyPartItemsConfig(), &HairBodyPartItemConfig::HairType, _hair);
    visit(pet.mouthBodyPart.type, all.GetMouthBodyPartItemsConfig(), &MouthBodyPartItemConfig::MouthType, _mouth);
    visit(pet.tailBodyPart.type, all.GetTailBodyPartItemsConfig(), &TailBodyPartItemConfig::TailType, _tail);
    visit(pet.patternBodyPart.type, all.GetPatternBodyPartItemsConfig(), &PatternBodyPartItemConfig::PatternType,
          _pattern);
}

void PetGeneratorTestSceneController::ChooseLooks(PetDTO& pet) const
{
    ForEachLook(pet, [](auto& look, const auto& items, auto type, const Look& wanted)
    {
        const auto& random = AnyOf(items);
        look = (wanted.IsRandom ? random : items.at(wanted.Index)).*type;
    });
}

void PetGeneratorTestSceneController::KeepToRarity(PetDTO& pet) const
{
    const std::pair<bool, PetRarityTitles> rarities[] = {{_isLegendary, PetRarityTitles::Legendary},
                                                         {_isEpic, PetRarityTitles::Epic},
                                                         {_isRare, PetRarityTitles::Rare},
                                                         {_isUncommon, PetRarityTitles::Uncommon},
                                                         {_isCommon, PetRarityTitles::Common}};
    const auto* wanted = std::find_if(std::begin(rarities), std::end(rarities), [](const auto& r) { return r.first; });
    if (wanted == std::end(rarities))
        return;
    ForEachLook(pet, [rarity = wanted->second](auto& look, auto items, auto type, const Look&)
    {
        std::erase_if(items, [=](const auto& item) { return PetRarityTable::Of(item.*type) != rarity; });
        look = AnyOf(items).*type;
    });
}

void PetGeneratorTestSceneController::ChooseColors(PetDTO& pet) const
{
    const PetColorRules::Draw draw = [](int from, int below) { return Random::Range(from, below); };
    pet.mainBodyColor.color = PetColorRules::Main(draw).color;
    pet.secondaryBodyColor.color = PetColorRules::Secondary(pet.mainBodyColor, draw).color;

    const PetColor secondary = pet.secondaryBodyColor.color;
    const auto darken = [this](uint8_t channel) { return static_cast<uint8_t>(channel * _lineColorMultiplier); };
    pet.lineBodyColor.color = {darken(secondary.r), darken(secondary.g), darken(secondary.b), 255};
    pet.eyeBodyColor.color = PetColorRules::Eye(draw).color;
}

void PetGeneratorTestSceneController::ShowInfoText(const std::string& text, float rise, bool isIndependentOfTimeScale)
{
    HideInfoText();
    SceneObject& object = _informationText->Object();
    object.SetPosition(TextPlace);
    object.SetLocalScale(0);
    object.SetActive(true);
    _informationText->SetText(text);
    _informationText->SetAlpha(1);

    Sequence show;
    show.Append(ScaleTo(_informationText, 1, 0.1f))
        .Append(MoveYTo(_informationText, TextPlace.y + rise, 1.2f))
        .Append(FadeTo(_informationText, 0, 0.2f))
        .SetUnscaled(isIndependentOfTimeScale)
        .OnComplete([this] { HideInfoText(); });
    _informationTextSequence.Start(show);
}

void PetGeneratorTestSceneController::HideInfoText()
{
    _informationTextSequence.Stop();
    _informationText->Object().SetActive(false);
}

void PetGeneratorTestSceneController::TakeHiResShot() const
{
    const std::string file = ScreenShotName(_screenShotWidth, _screenShotHeight);
    const Vector2 resolution = Screen::Size();
    Screen::SetResolution(_screenShotWidth, _screenShotHeight);
    const Picture picture = Renderer::TakePicture();
    Screen::SetResolution(static_cast<int>(resolution.x), static_cast<int>(resolution.y));
    if (WritePng(file, picture))
        Console::Log(Format("Took screenshot to: {0}", file));
}

std::string PetGeneratorTestSceneController::ScreenShotName(int width, int height) const
{
    const std::string folder = Format("{0}/screenshots", Device::DataFolder());
    std::filesystem::create_directories(folder);
    const auto now = static_cast<std::time_t>(DeviceClock::UtcSeconds());
    char time[32] = "";
    std::strftime(time, sizeof time, "%Y-%m-%d_%H-%M-%S", std::localtime(&now));
    return Format("{0}/screen_{1}x{2}_{3}.png", folder, width, height, time);
}
