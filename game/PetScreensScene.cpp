// For people who develop and test: a button for each screen about pets and eggs.
#include "backend/account/UserController.h"
#include "economy/purchases/PurchaseController.h"
#include "engine/scene/Scenes.h"
#include "foundation/registry/ControllerManager.h"
#include "foundation/ui/screens/PageController.h"
#include "foundation/ui/screens/PopupController.h"
#include "foundation/util/CommonUtil.h"
#include "game/ScreenButtons.h"
#include "pets/eggs/popup/EggInfoPopup.h"
#include "pets/generator/PetGeneratorController.h"
#include "pets/offers/PetRarityTable.h"
#include "pets/widgets/PetRarity.h"

namespace
{
// Look is deduced from the field that is passed in, so the same call picks from the right list for
// a body shape, an ear or a tail, and writes the choice straight into the pet.
template <class Look>
void Pick(Look& look, PetRarityTitles rarity)
{
    look = CommonUtil::GetRandomElementFromList(PetRarityTable::LooksOf<Look>(rarity));
}

// All of it is of this rarity.
SharedPet MakePet(PetRarityTitles rarity)
{
    // The generator supplies a complete pet first; what is not overwritten below keeps its
    // generated value.
    const auto pet = ControllerManager::Instance->PetGeneratorController->GenerateDefaultRandomPet();
    pet->rarity = rarity;
    // The number of the rarity becomes the stars, with 0.3 on top except for Legendary: a rarity
    // numbered 3 that is not Legendary gives 3.3.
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
    // Egg and rarity are independent here: the pet is made from the rarity alone, and the egg type
    // is just handed to the page. Each press makes a new pet.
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
    // Read at the press, so the page gets the pet equipped at that moment.
    args.PetDTO = ControllerManager::Instance->UserController->GetEquippedPet();
    ControllerManager::Instance->PageController->ShowPetInfoPage(std::move(args));
}

const SceneDefinition PetScreensScene{"PetScreensScene", [](SceneObject& scene)
{
    const ui::Area list = ui::ScreenButtonsList(scene);
    // Builds one button from an egg and the number of a rarity, which also gives the label. The
    // callback copies both values because it runs after the lambda's parameters are gone.
    const auto hatch = [](PetEggTypes egg, int rarity)
    {
        return ui::ScreenButton{NameOf(static_cast<PetRarityTitles>(rarity)),
                                Callback<>([=] { ShowOpenEggPage(egg, static_cast<PetRarityTitles>(rarity)); })};
    };
    // Together the buttons go through rarities 1 to 5: bronze eggs take 1 and 2, silver 3 and 4,
    // gold 5.
    ui::ScreenButtonsRow(list, "Open-egg page",
           {hatch(PetEggTypes::Bronze, 1), hatch(PetEggTypes::Bronze, 2), hatch(PetEggTypes::Silver, 3),
            hatch(PetEggTypes::Silver, 4), hatch(PetEggTypes::Gold, 5)});
    ui::ScreenButtonsRow(list, "Egg info popup",
           {{"Bronze", [] { ShowEggInfoPopup(PetEggTypes::Bronze); }},
            {"Silver", [] { ShowEggInfoPopup(PetEggTypes::Silver); }},
            {"Gold", [] { ShowEggInfoPopup(PetEggTypes::Gold); }}});
    ui::ScreenButtonsRow(list, "Other pages",
           {{"Buy egg", [] { ControllerManager::Instance->PageController->ShowBuyPetEggPage({}); }},
            {"Pet info", &ShowPetInfoPage},
            {"Inventory", [] { ControllerManager::Instance->PageController->ShowPetInventoryPage({}); }}});

    // Calling this changes nothing yet: it returns a callback that remembers the amount and sets
    // it when the button is pressed. setTutorial below works the same way.
    const auto setCrystals = [](int amount)
    { return [amount] { ControllerManager::Instance->UserController->SetCrystal(amount); }; };
    // Unlike the two amounts beside it, this goes through the purchase controller instead of
    // setting the balance. It takes no argument, so it is itself the callback and is passed
    // without being called.
    const auto buyCrystals = []
    { ControllerManager::Instance->PurchaseController->BuyProduct(ProductTypes::Crystal200000); };
    ui::ScreenButtonsRow(list, "Crystals",
           {{"999", setCrystals(999)}, {"1000", setCrystals(1000)}, {"Buy 200000", buyCrystals}});
    // Sets just the flag and opens no screen.
    const auto setTutorial = [](bool isCompleted)
    { return [isCompleted] { ControllerManager::Instance->UserController->SetIsTutorialCompleted(isCompleted); }; };
    ui::ScreenButtonsRow(list, "Egg tutorial", {{"To come", setTutorial(false)}, {"Completed", setTutorial(true)}});
}};
} // namespace
