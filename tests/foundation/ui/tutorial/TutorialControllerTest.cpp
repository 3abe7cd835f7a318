/*
 * Checks how a tutorial leads its hand over a list of UI rectangles. The fixture builds the
 * controller with a background and a hand, plus two boxes that serve as steps. Its event handlers
 * append words to one string, so a test can compare which events came and in what order. The tests
 * fill the step list, show the tutorial, and then look at the hand or the string.
 */
#include "engine/core/Time.h"
#include "engine/testing/UiFixture.h"
#include "foundation/ui/tutorial/TutorialController.h"
#include "foundation/ui/tutorial/TutorialHand.h"

namespace
{
class TutorialControllerTest : public UiFixture
{
protected:
    void SetUp() override
    {
        UiFixture::SetUp();
        const auto canvas = ui::Canvas(Scenes::Root(), "Canvas", Scenes::Root().AddChild("Camera").Add<Camera>());
        _first = ui::Box(canvas, ui::At(100, 200));
        _second = ui::Box(canvas, ui::At(-300, -400));
        _tutorial = ui::Box(canvas, ui::Fill())->Object().Add<TutorialController>();
        _tutorial->_tutorialBackground = ui::TutorialBackground(_tutorial);
        _tutorial->_useTutorialBackground = true;
        _tutorial->_hand = ui::TutorialHand(_tutorial);
        _tutorial->OnTutorialStarted.Subscribe([this] { _story += "started "; });
        _tutorial->OnTutorialCompleted.Subscribe([this] { _story += "completed "; });
    }

    // The hand must be active as well, since a hidden one could still lie in the right place.
    // Position() is compared because hand and step have different parents.
    bool PointsAt(const Ref<UiRect>& step) const
    {
        const Vector3 way = _tutorial->_hand->Object().Position() - step->Object().Position();
        return _tutorial->_hand->Object().IsActive() && way.Length() < 0.001f;
    }

    Ref<TutorialController> _tutorial;
    Ref<UiRect> _first;
    Ref<UiRect> _second;
    std::string _story;
};
} // namespace

TEST_F(TutorialControllerTest, LeadsFromStepToStepAndSkipsEmptyOnes)
{
    _tutorial->_tutorialSteps = {_first, nullptr, _second};
    _tutorial->PrepareTutorial();
    _tutorial->ShowTutorial();
    // Showing a tutorial that is already on changes nothing: the hand stays at the first step and
    // "started " is logged once.
    _tutorial->ShowTutorial();
    EXPECT_TRUE(PointsAt(_first));
    // The null entry is passed over within the same call, so one call leads from index 0 to index
    // 2.
    _tutorial->ProcessNextTutorialStep();
    EXPECT_TRUE(PointsAt(_second));
    EXPECT_EQ(_story, "started ");

    _tutorial->ProcessNextTutorialStep();
    EXPECT_EQ(_story, "started completed ");
    EXPECT_FALSE(_tutorial->IsTutorialActive());
    EXPECT_FALSE(_tutorial->Object().IsActive());
}

TEST_F(TutorialControllerTest, GoesOnWhereItWasHiddenUntilItIsPreparedAnew)
{
    _tutorial->_tutorialSteps = {_first, _second};
    _tutorial->ShowTutorial();
    // Hiding gives up the current step, so the next show begins at the second box; PrepareTutorial
    // goes back to the first.
    _tutorial->HideTutorial();
    _tutorial->ShowTutorial();
    EXPECT_TRUE(PointsAt(_second));
    _tutorial->PrepareTutorial();
    _tutorial->ShowTutorial();
    EXPECT_TRUE(PointsAt(_first));

    _tutorial->_tutorialSteps.clear();
    _tutorial->PrepareTutorial();
    // Drops what the earlier shows have logged. With no steps a show completes at once, without
    // "started ".
    _story.clear();
    _tutorial->ShowTutorial();
    EXPECT_EQ(_story, "completed ");
}

TEST_F(TutorialControllerTest, TheHandPulsesAndLetsTouchesThrough)
{
    bool isPressed = false;
    const auto egg = ui::Button(_first, ui::Centre(200, 200), Sprite(), [&] { isPressed = true; });
    _tutorial->_tutorialSteps = {_first};
    _tutorial->ShowTutorial();
    Advance(0.32);
    EXPECT_NEAR(_tutorial->_hand->Object().LocalScale().x, 1.16f, 0.01f);
    // With the time scale at zero the same wait must leave the hand at 1.16.
    Time::SetScale(0);
    Advance(0.32);
    EXPECT_NEAR(_tutorial->_hand->Object().LocalScale().x, 1.16f, 0.01f);
    // The button sits in the box that the hand points at, so the tap has to pass through the hand.
    Tap(egg);
    EXPECT_TRUE(isPressed);
}
