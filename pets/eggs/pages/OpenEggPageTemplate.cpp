#include "pets/eggs/pages/OpenEggPageTemplate.h"

#include "pets/eggs/egg/OpenEggAnimationController.h"
#include "pets/eggs/pages/EggPageTemplate.h"
#include "pets/eggs/pages/OpenEggPage.h"
#include "pets/eggs/stage/EggTemplate.h"
#include "pets/eggs/stage/NightScenery.h"

const Template OpenEggPageTemplate{"OpenEggPage", [](SceneObject& parent)
{
    const ui::Area screen(ui::Box(parent, ui::Fill(), "OpenEggPage"));
    const auto page = screen.Add<OpenEggPage>();

    const ui::Area scenery = ui::NightScenery(screen);
    const auto egg = scenery.Add<OpenEggAnimationController>();
    AddEgg(scenery, egg, -20, 1.95f);
    page->_egg = page->_openEggAnimationController = egg;
    page->_eggButton = AddEggButton(egg);

    EggPageTemplate::AddPetControls(screen, page);
    EggPageTemplate::AddPreloader(screen, page);
    EggPageTemplate::AddTutorial(
        screen, page,
        {EggPageTemplate::TutorialStep(screen, 100, 0), EggPageTemplate::TutorialStep(screen, 104, -745, 45)});
    return page;
}};
