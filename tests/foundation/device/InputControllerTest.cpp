/*
 * Feeds fingers to the input controller and compares the words its events leave behind: down,
 * drag, up and cancelled. Each test presses, moves and lifts numbered fingers, switches detection
 * on or off in between, and takes the collected words, which also clears them for the next check.
 * The rules under test decide which of several fingers is followed, how a touch ends, and what
 * becomes of fingers that came while nobody listened.
 */
#include "foundation/device/InputController.h"

#include "engine/testing/UiFixture.h"

namespace
{
// A board that fills the screen, under a button at its lower edge.
class InputControllerTest : public UiFixture
{
protected:
    void SetUp() override
    {
        UiFixture::SetUp();
        const auto camera = Scenes::Root().AddChild("Camera").Add<Camera>();
        const auto canvas = ui::Canvas(Scenes::Root(), "Canvas", camera);
        _button = ui::Button(canvas, ui::Bottom(100, 400, 200), Sprite(), [] {});

        _input = Scenes::Root().AddChild("Input").Add<InputController>();
        _input->_inputCamera = camera;
        _input->SetInputDetectionStatus(true);
        _input->_followsLastFinger = true;
        // Asks the fixture, so a test can say at any moment whether the game holds something. That
        // decides whether a second finger may take over.
        _input->_isHolding = [this] { return _isHolding; };
        _input->OnTouchDown.Subscribe(&*_input, [this] { _events += "down "; });
        _input->OnTouchUp.Subscribe(&*_input, [this] { _events += "up "; });
        _input->OnTouchCancelled.Subscribe(&*_input, [this] { _events += "cancelled "; });
        _input->OnTouchDrag.Subscribe(&*_input,
                                      [this](Vector3 delta, Vector3 total)
                                      {
                                          _events += "drag ";
                                          _delta = delta;
                                          _total = total;
                                      });
        Frame();
    }

    std::string TakeEvents() { return std::exchange(_events, ""); }

    Ref<Button> _button;
    Ref<InputController> _input;
    bool _isHolding = false;
    std::string _events;
    Vector3 _delta;
    Vector3 _total;
};
} // namespace

TEST_F(InputControllerTest, FollowsTheFingerThatHoldsSomething)
{
    _isHolding = true;
    PressAt({540, 960});
    EXPECT_EQ(TakeEvents(), "down ");
    MoveFinger({648, 960});
    MoveFinger({648, 1068});
    // A way of 108 counts as 0.1 on both axes. The delta is the last move alone, y from 960 to
    // 1068, while the total runs from where the finger came down and so still holds the 0.1 in x.
    EXPECT_EQ(TakeEvents(), "drag drag ");
    EXPECT_NEAR(_delta.y, 0.1f, 1e-5);
    EXPECT_NEAR(_total.x, 0.1f, 1e-5);

    Frames(3);
    EXPECT_EQ(TakeEvents(), "drag drag drag ") << "a resting finger drags too";
    EXPECT_EQ(_delta, Vector3());

    // While something is held, the second finger neither takes over nor cancels. It is not picked
    // up after the first is lifted either.
    PressAt({200, 960}, 1);
    TakeEvents();
    ReleaseAt({648, 1068});
    EXPECT_EQ(TakeEvents(), "up ");
    Frames(2);
    EXPECT_EQ(TakeEvents(), "") << "the second finger stays unheard";
}

// The drag comes from the first finger, which rests while the second comes down. After its end the
// second one stays unheard.
TEST_F(InputControllerTest, OnlyTheFirstFingerCountsUnlessTheGameWantsTheLast)
{
    _input->_followsLastFinger = false;
    PressAt({540, 960});
    PressAt({200, 960}, 1);
    ReleaseAt({540, 960});
    Frames(2);
    EXPECT_EQ(TakeEvents(), "down drag up ");
}

TEST_F(InputControllerTest, ARestingThumbMakesNoGameDeaf)
{
    PressAt({200, 960});
    TakeEvents();
    for (int tap = 0; tap < 2; ++tap)
    {
        PressAt({540, 960}, 1);
        ReleaseAt({540, 960}, 1);
        // The first tap takes over from the thumb, which is cancelled. The thumb does not come
        // back when the tap ends, so the second tap finds nothing to cancel.
        EXPECT_EQ(TakeEvents(), tap == 0 ? "cancelled down up " : "down up ");
    }
}

TEST_F(InputControllerTest, AFingerThatIsLiftedAsTheNextOneComesWasNotCancelled)
{
    PressAt({200, 960});
    // Lifted without a frame in between, so the controller learns of this and of the next finger
    // together. It has to tell "up" and not take the change of fingers for a cancelled touch.
    Input::Release(0, {200, 960});
    PressAt({540, 960}, 1);
    EXPECT_EQ(TakeEvents(), "down up down ");

    Input::CancelTouches();
    PressAt({200, 960}, 2);
    EXPECT_EQ(TakeEvents(), "cancelled down ");
}

TEST_F(InputControllerTest, ASwipeWithinOneLongFrameIsDragged)
{
    PressAt({540, 960});
    ReleaseAt({756, 960});
    // The way is seen only when the finger is already lifted. It is told as one drag before the
    // end, 216 or 0.2 long.
    EXPECT_EQ(TakeEvents(), "down drag up ");
    EXPECT_NEAR(_total.x, 0.2f, 1e-5);
}

// What counts is where the touch began: it stays silent even after the finger has moved on to the
// board.
TEST_F(InputControllerTest, ATouchThatBeginsOnTheUiRaisesNothing)
{
    const Vector2 button = PlaceOf(_button);
    PressAt(button);
    MoveFinger({540, 960});
    ReleaseAt({540, 960});
    EXPECT_EQ(TakeEvents(), "");
}

TEST_F(InputControllerTest, AFingerThatCameTooEarlyIsHeardLaterUnlessItBeganOnTheUi)
{
    const struct
    {
        const char* name;
        bool takesEarlyTouches;
        Vector2 begin;
        const char* events;
    } cases[] = {{"on the board", true, {540, 1000}, "down drag "},
                 {"on the button", true, PlaceOf(_button), ""},
                 {"where nobody waits for it", false, {540, 1000}, ""}};
    // The finger comes down and moves while detection is off. Once it is on, the first move brings
    // the late "down" and the second the "drag". On the button nothing follows, although the
    // finger lies on the board by then.
    for (const auto& c : cases)
    {
        _input->_takesEarlyTouches = c.takesEarlyTouches;
        _input->SetInputDetectionStatus(false);
        PressAt(c.begin);
        MoveFinger({540, 960});
        _input->SetInputDetectionStatus(true);
        MoveFinger({540, 970});
        MoveFinger({648, 960});
        EXPECT_EQ(TakeEvents(), c.events) << c.name;
        ReleaseAt({648, 960});
        TakeEvents();
    }
}

TEST_F(InputControllerTest, ACancelledTouchDoesNotBeginAgain)
{
    _isHolding = true;
    _input->_takesEarlyTouches = true;
    PressAt({540, 960});
    // Ignored while the first finger holds something, which only adds a resting drag. After the
    // cancel this finger is still waiting and gets its "down" in the next frame.
    PressAt({200, 960}, 1);
    _input->CancelTouch();
    _isHolding = false;
    Frame();
    EXPECT_EQ(TakeEvents(), "down drag cancelled down ") << "the other thumb comes next";
    ReleaseAt({200, 960}, 1);
    Frames(2);
    EXPECT_EQ(TakeEvents(), "up ") << "the first finger is still there, but what it held has gone back";
}

TEST_F(InputControllerTest, ARestingThumbStaysUnheardWhenTheBoardIsFreeAgain)
{
    _input->_takesEarlyTouches = true;
    PressAt({200, 960});
    PressAt({540, 960}, 1);
    _input->CancelTouch(); // a move begins, and nobody may disturb it
    // The thumb was cancelled when the second finger came, so it has had its turn. Though early
    // touches are taken, it must not begin again when detection returns.
    _input->SetInputDetectionStatus(false);
    ReleaseAt({540, 960}, 1);
    TakeEvents();
    _input->SetInputDetectionStatus(true);
    Frames(2);
    EXPECT_EQ(TakeEvents(), "");
}

TEST_F(InputControllerTest, GoingAwayEndsTheTouchOnce)
{
    PressAt({540, 960});
    TakeEvents();
    StayAway(10);
    Frames(2);
    // Told once, not again in the frames that follow, and the next touch begins without another
    // "cancelled".
    EXPECT_EQ(TakeEvents(), "cancelled ");

    PressAt({100, 960});
    EXPECT_EQ(TakeEvents(), "down ");
}

TEST_F(InputControllerTest, AnEndThatWasNotHeardCountsAtTheNextTouch)
{
    PressAt({540, 960});
    _input->SetInputDetectionStatus(false);
    // Lifted while detection is off, so no "up" is told yet. The controller makes up for it before
    // the next "down", which keeps the two in pairs.
    ReleaseAt({540, 960});
    _input->SetInputDetectionStatus(true);
    TakeEvents();

    PressAt({100, 960});
    MoveFinger({208, 960});
    EXPECT_EQ(TakeEvents(), "up down drag ");
    // Measured from the new touch, 100 to 208. Counted from the old one at 540 the total would be
    // negative.
    EXPECT_NEAR(_total.x, 0.1f, 1e-5);
}

TEST_F(InputControllerTest, ACancelledTouchIsNoLiftedFinger)
{
    PressAt({540, 960});
    Input::CancelTouches();
    Frame();
    // Touches cancelled from outside end with "cancelled" in the next frame and never with "up",
    // so a game can tell a dropped touch from a lifted finger.
    EXPECT_EQ(TakeEvents(), "down cancelled ");

    PressAt({100, 960});
    MoveFinger({208, 960});
    EXPECT_EQ(TakeEvents(), "down drag ");
    EXPECT_NEAR(_total.x, 0.1f, 1e-5);
}
