#include "engine/input/Input.h"
#include "engine/testing/UiFixture.h"

namespace
{
// A view of 800 x 1000 in the middle of the screen, over a column of twenty buttons, 200 high each.
class ScrollViewTest : public UiFixture
{
protected:
    void SetUp() override
    {
        UiFixture::SetUp();
        const auto camera = Scenes::Root().AddChild("Camera").Add<Camera>();
        const auto canvas = ui::Canvas(Scenes::Root(), "Canvas", camera);
        _list = ui::List(canvas, ui::Centre(800, 1000));
        for (int i = 0; i < 20; ++i)
            _buttons.push_back(ui::Button(_list->Content, ui::Centre(0, 200), Sprite(), [this, i] { _clicked.push_back(i); }));
        Frame();
    }

    float Place() const { return _list->Content->AnchoredPosition().y; }

    Ref<ScrollView> _list;
    std::vector<Ref<Button>> _buttons;
    std::vector<int> _clicked;
};
} // namespace

TEST_F(ScrollViewTest, ScrollsUnderTheFingerAndClicksNothing)
{
    EXPECT_FLOAT_EQ(_list->Content->Size().y, 4000);
    EXPECT_FLOAT_EQ(_list->NormalizedPosition().y, 1);

    PressAt({540, 960});
    MoveFinger({540, 990}); // A drag begins without a jump.
    EXPECT_FLOAT_EQ(Place(), 0);
    MoveFinger({540, 1290});
    EXPECT_FLOAT_EQ(Place(), 300);
    Advance(0.3); // The finger rests, so nothing moves on.
    ReleaseAt({540, 1290});
    Advance(0.3);
    EXPECT_NEAR(Place(), 300, 1);
    EXPECT_TRUE(_clicked.empty());

    Tap(_buttons[4]);
    EXPECT_EQ(_clicked, std::vector{4});
}

TEST_F(ScrollViewTest, AQuickFingerFlingsItAlsoInLongFrames)
{
    const struct { const char* name; double press; double flick; } cases[] = {
        {"both", 0.05, 0.05},
        {"a short one after a long one", 0.08, 0.01},
        {"a long one after a short one", 0.01, 0.08},
    };
    for (const auto& c : cases)
    {
        _list->SetNormalizedPosition({0, 1});
        Input::Press(0, {540, 700});
        Frame(c.press);
        Input::Release(0, {540, 1000});
        Frame(c.flick);
        Advance(2);
        EXPECT_GT(Place(), 1000) << c.name;
        EXPECT_LT(Place(), 3000) << c.name;
    }
}

TEST_F(ScrollViewTest, RestsWhereItWasHeldThoughTheFingerRollsOff)
{
    PressAt({540, 700});
    MoveFinger({540, 900});
    MoveFinger({540, 1000});
    Advance(0.5);
    const float held = Place();
    Input::Release(0, {540, 1020});
    Frame(0.05);
    Advance(2);
    EXPECT_NEAR(Place(), held + 20, 1);
}

TEST_F(ScrollViewTest, InLongFramesARowStaysBelowItsFinger)
{
    PressAt({540, 700});
    Input::Move(0, {540, 1000});
    Frame(0.05);
    EXPECT_NEAR(Place(), 300, 25);
    PressAt({740, 700}, 1);
    MoveFinger({740, 900}, 1); // it waits for its turn
    const float before = Place();
    Input::Release(0, {540, 1000});
    Frame(0.05);
    MoveFinger({740, 910}, 1);
    EXPECT_NEAR(Place(), before + 10, 1);
}

TEST_F(ScrollViewTest, MovesOnByItsMomentumUntilAFingerCatchesIt)
{
    Drag({540, 700}, {540, 1000}, 0.1);
    const float atRelease = Place();
    Advance(0.2);
    EXPECT_GT(Place(), atRelease + 200);

    PressAt({540, 960});
    const float caught = Place();
    ReleaseAt({540, 960});
    Advance(0.5);
    EXPECT_FLOAT_EQ(Place(), caught);
    EXPECT_TRUE(_clicked.empty());
}

TEST_F(ScrollViewTest, AThumbThatLiesOnItAlreadyCatchesItToo)
{
    const struct { const char* name; double beforeDrag; double duringDrag; } cases[] = {
        {"came just before the finger is lifted", 0, 0},
        {"came during the drag", 0, 0.5},
        {"came before the finger", 0.5, 0},
    };
    for (const auto& c : cases)
    {
        _list->SetNormalizedPosition({0, 1});
        const auto layThumb = [this] { PressAt({700, 960}, 1); };
        if (c.beforeDrag > 0)
            layThumb(), Advance(c.beforeDrag);
        PressAt({540, 700});
        MoveFinger({540, 750});
        if (c.beforeDrag == 0)
            layThumb(), Advance(c.duringDrag);
        for (float y = 800; y <= 1050; y += 50)
            MoveFinger({540, y});
        ReleaseAt({540, 1050});
        const float caught = Place();
        EXPECT_GT(caught, 200) << c.name;
        Advance(0.5);
        EXPECT_FLOAT_EQ(Place(), caught) << c.name;
        ReleaseAt({700, 960}, 1);
    }
    EXPECT_TRUE(_clicked.empty());
}

TEST_F(ScrollViewTest, AThumbThatComesAsTheOtherIsLiftedOnlyCatchesIt)
{
    PressAt({540, 700});
    for (float y = 750; y <= 1000; y += 50)
        MoveFinger({540, y});
    Input::Press(1, {700, 900});
    ReleaseAt({540, 1050});
    const float caught = Place();
    Advance(0.1);
    EXPECT_FLOAT_EQ(Place(), caught);
    ReleaseAt({700, 900}, 1);
    EXPECT_TRUE(_clicked.empty());
}

TEST_F(ScrollViewTest, TwoFingersFlingItTogether)
{
    for (const float step : {100, 20})
    {
        _list->SetNormalizedPosition({0, 1});
        Input::Press(1, {600, 700});
        PressAt({400, 700});
        float y = 700 + step;
        for (; y < 1100; y += step)
            Input::Move(1, {600, y}), MoveFinger({400, y});
        Input::Move(1, {600, y});
        ReleaseAt({400, y});
        const float atRelease = Place();
        ReleaseAt({600, y + step}, 1);
        Advance(0.5);
        EXPECT_GT(Place(), atRelease + 200) << step;
    }
    EXPECT_TRUE(_clicked.empty());
}

TEST_F(ScrollViewTest, ComesBackFromBeyondItsEnds)
{
    PressAt({540, 1400});
    MoveFinger({540, 1370});
    MoveFinger({540, 470});
    EXPECT_LT(Place(), -200);
    EXPECT_GT(Place(), -500); // The end resists.
    ReleaseAt({540, 470});
    Advance(1.5);
    EXPECT_NEAR(Place(), 0, 0.01f);

    _list->SetNormalizedPosition({0, 0});
    EXPECT_FLOAT_EQ(Place(), 3000);
    _list->SetVelocity({0, 8000});
    Frames(3);
    EXPECT_GT(Place(), 3000);
    Advance(2);
    EXPECT_NEAR(Place(), 3000, 0.01f);
}

TEST_F(ScrollViewTest, WhatIsClippedTakesNoTouches)
{
    TapAt({540, 440}); // below the view, where the sixth button would be
    EXPECT_TRUE(_clicked.empty());
    TapAt({540, 480});
    EXPECT_EQ(_clicked, std::vector{4});
}

TEST_F(ScrollViewTest, TwoThumbsFlickInTurn)
{
    PressAt({340, 700}, 0);
    MoveFinger({340, 800}, 0);
    PressAt({740, 700}, 1); // a moment before the first one is lifted
    MoveFinger({340, 1000}, 0);
    ReleaseAt({340, 1000}, 0);
    MoveFinger({740, 730}, 1);
    const float caught = Place();
    MoveFinger({740, 930}, 1);
    EXPECT_NEAR(Place(), caught + 200, 1);
    ReleaseAt({740, 930}, 1);
    EXPECT_TRUE(_clicked.empty());
}

TEST_F(ScrollViewTest, ScrollsRightAfterATap)
{
    const Vector2 edge = PlaceOf(_buttons[2]) + Vector2{0, -90};
    TapAt(edge);
    Drag(edge - Vector2{0, 20}, edge + Vector2{0, 280}, 0.1); // begins on the next button
    EXPECT_GT(Place(), 200);
    EXPECT_EQ(_clicked, std::vector{2});
}
