#include "pets/eggs/pages/EggPageTemplate.h"

#include "foundation/ui/kit/Palette.h"
#include "foundation/ui/kit/Spinner.h"
#include "foundation/ui/tutorial/TutorialController.h"
#include "foundation/ui/tutorial/TutorialHand.h"
#include "pets/eggs/pages/EggPageScales.h"

namespace
{
// What is built here has its true size at this scale.
ui::Area PlaceForScale(const ui::Area& screen, ui::Place place, float scale)
{
    const ui::Area box = screen.Box(place);
    box.Object().SetLocalScale(1 / scale);
    return box;
}

void Hide(const Component* component)
{
    component->Object().SetActive(false);
}

void AddDailyLimit(const ui::Area& screen, const Ref<EggPage>& page)
{
    const ui::Area panel(screen.Image(ui::At(0, -567, 560, 106), "eggs/hud_plate"));
    constexpr float aboveShadow = 5;
    panel.Image(ui::At(-220, aboveShadow, 72, 66), "crystal");
    const auto label = panel.Label(ui::At(-36, aboveShadow, 260, 90), TextStyle::Body, "Daily limit", 46);
    label->SetColor(Color::FromHex(0xCFCDEB));
    label->AlignX = Align::Left;
    page->_dailyLimitText = panel.Label(ui::At(140, aboveShadow, 200, 90), TextStyle::Hud, "", 56);
    page->_dailyLimitText->AlignX = Align::Right;
    page->_dailyLimitPanel = panel.Object().Rectangle();
    Hide(panel.Object().Rectangle());
}
} // namespace

void EggPageTemplate::AddPetControls(const ui::Area& screen, const Ref<EggPage>& page)
{
    page->_crest = ui::PetCrest(screen, EggPageScales::StarPanel);
    Hide(page->_crest->_starPanel.Get());

    Hide(ui::PetNameField(screen, ui::At(0, -416, 640, 128), page).Get());
    AddDailyLimit(screen, page);

    const ui::Area place = PlaceForScale(screen, ui::At(0, -738), EggPageScales::UseButton);
    page->_useButton =
        place.Button(ui::Centre(580, 184), "button_green", "Use", [page] { page->OnUseButtonClicked(); });
    page->_useButton->Label->Size = 120;
    Hide(page->_useButton.Get());

    page->_closeButton = screen.SpriteButton(ui::TopRight(40, 48), "close", [page] { page->OnCloseButtonClicked(); });
    Hide(page->_closeButton.Get());
}

void EggPageTemplate::AddPreloader(const ui::Area& screen, const Ref<EggPage>& page)
{
    page->_preloader = ui::Spinner(screen, ui::Centre(72, 72));
    Hide(page->_preloader.Get());
    const auto at = [&screen](float x, float y)
    { return screen.Box(ui::At(x, y), "PreloaderPlace").Object().Rectangle(); };
    page->_preloaderPositionReferences = {{PetPage::WaitsFor::Egg, at(250, -700)},
                                          {PetPage::WaitsFor::Name, at(266, -418)},
                                          {PetPage::WaitsFor::Use, at(210, -738)}};
}

void EggPageTemplate::AddTutorial(const ui::Area& screen, const Ref<EggPage>& page, std::vector<Ref<UiRect>> steps)
{
    const ui::Area box = screen.Box(ui::Fill(), "Tutorial");
    const auto tutorial = box.Add<TutorialController>();
    tutorial->_hand = ui::TutorialHand(box);
    tutorial->_hand->Object().SetActive(false);
    tutorial->_tutorialSteps = std::move(steps);
    page->_eggTutorialController = tutorial;
}

Ref<UiRect> EggPageTemplate::TutorialStep(const ui::Area& screen, float x, float y, float angle)
{
    SceneObject& step = screen.Box(ui::At(x, y), "TutorialStep").Object();
    step.SetLocalAngles({0, 0, angle}); // the hand turns with it, so that it stays on the screen
    return step.Rectangle();
}
