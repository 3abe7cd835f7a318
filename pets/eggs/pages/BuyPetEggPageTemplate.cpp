#include "pets/eggs/pages/BuyPetEggPageTemplate.h"

#include "pets/eggs/egg/BuyPetEggController.h"
#include "pets/eggs/pages/BuyPetEggPage.h"
#include "pets/eggs/pages/EggPageTemplate.h"
#include "pets/eggs/stage/EggTemplate.h"
#include "pets/eggs/stage/NightScenery.h"
#include "pets/offers/EggOffer.h"

const Template BuyPetEggPageTemplate{"BuyPetEggPage", [](SceneObject& parent)
{
    const ui::Area screen(ui::Box(parent, ui::Fill(), "BuyPetEggPage"));
    const auto page = screen.Add<BuyPetEggPage>();

    const ui::Area scenery = ui::NightScenery(screen);
    const auto egg = scenery.Add<BuyPetEggController>();
    AddEgg(scenery, egg, -69, 1.625f);
    page->_egg = page->_buyPetEggController = egg;
    page->_eggButton = AddEggButton(egg);

    const ui::Caption price{EggOffer::Of(PetEggTypes::Bronze).PriceText(), "crystal"};
    page->_buyButton =
        screen.Button(ui::At(0, -700, 620, 200), "button_orange", price, [page] { page->OnBuyButtonClicked(); });
    page->_buyButton->Sign->SetOwnSize(1.32f);
    page->_petEggPriceText = page->_buyButton->Label;
    page->_petEggPriceText->Size = 118;
    page->_notEnoughCrystalsStartPositionReference =
        screen.Box(ui::At(0, -492), "NotEnoughCrystalsPlace").Object().Rectangle();
    page->_notEnoughCrystalsImage = screen.Image(ui::At(0, -492), "eggs/no_crystals");
    page->_notEnoughCrystalsImage->Object().SetActive(false);

    EggPageTemplate::AddPetControls(screen, page);
    EggPageTemplate::AddPreloader(screen, page);
    EggPageTemplate::AddTutorial(screen, page,
                                 {EggPageTemplate::TutorialStep(screen, 180, -745, 35),
                                  EggPageTemplate::TutorialStep(screen, 100, 0),
                                  EggPageTemplate::TutorialStep(screen, 104, -745, 45)});
    return page;
}};
