#include "foundation/ui/tutorial/TutorialHand.h"

#include "foundation/ui/WholeScreenImage.h"

Ref<UiRect> ui::TutorialHand(Parent parent)
{
    constexpr float scale = 1.6f;
    const Sprite sprite("kit/hand");
    const Vector2 size = sprite.Size();
    const Vector2 fingerTip{20, 8}; // from the sprite's upper left corner

    Place place = Centre(size.x * scale, size.y * scale);
    place.pivot = {fingerTip.x / size.x, 1 - fingerTip.y / size.y};
    return Image(parent, place, sprite)->Object().Rectangle();
}

Ref<Image> ui::TutorialBackground(Parent parent)
{
    const auto background = WholeScreenImage(parent, "system/tutorial_background");
    background->TakesTouches = false;
    return background;
}

Ref<TutorialController> ui::PointingTutorial(Parent screen, std::vector<Ref<UiRect>> steps)
{
    const auto place = Box(screen, Fill(), "Tutorial");
    const auto tutorial = place->Object().Add<TutorialController>();
    tutorial->_tutorialSteps = std::move(steps);
    tutorial->_hand = TutorialHand(place);
    tutorial->_hand->Object().SetActive(false);
    return tutorial;
}
