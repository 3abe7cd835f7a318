// For people who develop and test: a button for each screen about pets and eggs.
#include "backend/account/UserController.h"
#include "economy/purchases/PurchaseController.h"
#include "engine/render/Camera.h"
#include "engine/scene/Scenes.h"
#include "foundation/registry/ControllerManager.h"
#include "foundation/ui/kit/Palette.h"
#include "foundation/ui/kit/Panel.h"
#include "foundation/ui/screens/PageController.h"
#include "foundation/ui/screens/PopupController.h"
#include "foundation/util/CommonUtil.h"
#include "pets/eggs/popup/EggInfoPopup.h"
#include "pets/generator/PetGeneratorController.h"
#include "pets/offers/PetRarityTable.h"
#include "pets/widgets/PetRarity.h"

namespace
{
template <class Look>
void Pick(Look& look, PetRarityTitles rarity)
{
    look = CommonUtil::GetRandomElementFromList(PetRarityTable::LooksOf<Look>(rarity));
}

// All of it is of this rarity.
SharedPet MakePet(PetRarityTitles rarity)
{
    const auto pet = ControllerManager::Instance->PetGeneratorController->GenerateDefaultRandomPet();
    pet->rarity = rarity;
    pet->star = static_cast<float>(rarity) + (rarity == PetRarityTitles::Legendary ? 0 : 0.3f);
    Pick(pet->bodyShape.shape, rarity);
    Pick(pet->earBodyPart.type, rarity);
    Pick(pet->eyeBodyPart.type, rarity);
    Pick(pet->footBodyPart.type, rarity);
    Pick(pet->hairBodyPart.type, rarity);
    Pick(pet->mouthBodyPart.type, rarity);
    Pick(pet->tailBodyPart.type, rarity);
    Pick(pet->patternBodyPart.type, rarity);
    return pet;
}

void ShowOpenEggPage(PetEggTypes egg, PetRarityTitles rarity)
{
    OpenEggPageArgs args;
    args.PetEggType = egg;
    args.PetData = MakePet(rarity);
    ControllerManager::Instance->PageController->ShowOpenEggPage(std::move(args));
}

void ShowEggInfoPopup(PetEggTypes egg)
{
    EggInfoPopupArgs args;
    args.PetEggType = egg;
    ControllerManager::Instance->PopupController->ShowEggInfoPopup(std::move(args));
}

void ShowPetInfoPage()
{
    PetInfoPageArgs args;
    args.PetDTO = ControllerManager::Instance->UserController->GetEquippedPet();
    ControllerManager::Instance->PageController->ShowPetInfoPage(std::move(args));
}

void AddRow(const ui::Area& list, const std::string& title,
            const std::vector<std::pair<std::string, Callback<>>>& buttons)
{
    const ui::Area row = list.Box(ui::Centre(1000, 190), title);
    row.Label(ui::Top(0, 960, 60), TextStyle::Hud, title, 46);
    const float width = row.Object().Rectangle()->Size().x / buttons.size();
    for (std::size_t i = 0; i < buttons.size(); ++i)
    {
        const auto place = ui::BottomLeft(width * i + 5, 20, width - 10, 96);
        row.Button(place, "button_blue", buttons[i].first, buttons[i].second)->Label->Size = 40;
    }
}

const SceneDefinition PetScreensScene{"PetScreensScene", [](SceneObject& scene)
{
    const auto camera = scene.AddChild("Camera").Add<Camera>();
    camera->Background = Palette::Night;
    const ui::Area screen(ui::Canvas(scene, "Canvas", camera));
    const ui::Area list(ui::List(screen, ui::Fill({0, 80, 0, 0}), 20, {40})->Content);

    const auto hatch = [](PetEggTypes egg, int rarity)
    {
        return std::pair{NameOf(static_cast<PetRarityTitles>(rarity)),
                         Callback<>([=] { ShowOpenEggPage(egg, static_cast<PetRarityTitles>(rarity)); })};
    };
    AddRow(list, "Open-egg page",
           {hatch(PetEggTypes::Bronze, 1), hatch(PetEggTypes::Bronze, 2), hatch(PetEggTypes::Silver, 3),
            hatch(PetEggTypes::Silver, 4), hatch(PetEggTypes::Gold, 5)});
    AddRow(list, "Egg info popup",
           {{"Bronze", [] { ShowEggInfoPopup(PetEggTypes::Bronze); }},
            {"Silver", [] { ShowEggInfoPopup(PetEggTypes::Silver); }},
            {"Gold", [] { ShowEggInfoPopup(PetEggTypes::Gold); }}});
    AddRow(list, "Other pages",
           {{"Buy egg", [] { ControllerManager::Instance->PageController->ShowBuyPetEggPage({}); }},
            {"Pet info", &ShowPetInfoPage},
            {"Inventory", [] { ControllerManager::Instance->PageController->ShowPetInventoryPage({}); }}});

    const auto setCrystals = [](int amount)
    { return [amount] { ControllerManager::Instance->UserController->SetCrystal(amount); }; };
    const auto buyCrystals = []
    { ControllerManager::Instance->PurchaseController->BuyProduct(ProductTypes::Crystal200000); };
    AddRow(list, "Crystals",
           {{"999", setCrystals(999)}, {"1000", setCrystals(1000)}, {"Buy 200000", buyCrystals}});
    const auto setTutorial = [](bool isCompleted)
    { return [isCompleted] { ControllerManager::Instance->UserController->SetIsTutorialCompleted(isCompleted); }; };
    AddRow(list, "Egg tutorial", {{"To come", setTutorial(false)}, {"Completed", setTutorial(true)}});
}};
} // namespace
