#include "engine/input/Input.h"
#include "engine/render/Screen.h"
#include "engine/testing/UiFixture.h"

namespace
{
// Writes down what it is told.
class Listener : public Component, public PressHandler, public DragHandler
{
public:
    std::string Heard;
    bool IsDraggable = true;

    bool WantsDrag(const PointerEvent&) override { return IsDraggable; }
    void OnPointerDown(const PointerEvent&) override { Heard += "down "; }
    void OnPointerUp(const PointerEvent&) override { Heard += "up "; }
    void OnDragBegin(const PointerEvent&) override { Heard += "begin "; }
    void OnDrag(const PointerEvent&) override {}
    void OnDragEnd(const PointerEvent&) override { Heard += "end "; }
};

class PointersTest : public UiFixture
{
protected:
    void SetUp() override
    {
        UiFixture::SetUp();
        _camera = Scenes::Root().AddChild("Camera").Add<Camera>();
        _canvas = ui::Canvas(Scenes::Root(), "Canvas", _camera);
    }

    // Counts its clicks in _clicks by its name.
    Ref<Button> AddButton(ui::Parent parent, ui::Place place, const std::string& name)
    {
        const auto button = ui::Button(parent, place, Sprite(), [this, name] { ++_clicks[name]; });
        button->Object().SetName(name);
        return button;
    }

    Vector2 Screen(float x, float y) const { return Vector2{540 + x, 960 + y}; } // from the middle

    Ref<Camera> _camera;
    Ref<Canvas> _canvas;
    std::map<std::string, int> _clicks;
};
} // namespace

TEST_F(PointersTest, ATouchBelongsToTheTopmostElementThatTakesTouches)
{
    const auto back = AddButton(_canvas, ui::Centre(400, 200), "back");
    const auto panel = ui::Block(_canvas, ui::At(100, 0, 200, 200), Color::White());
    ui::Label(_canvas, ui::Centre(400, 200), "Takes no touches", {});

    TapAt(Screen(100, 0));
    EXPECT_EQ(_clicks["back"], 1);

    panel->TakesTouches = true;
    panel->SetAlpha(0); // Even so.
    TapAt(Screen(100, 0));
    EXPECT_EQ(_clicks["back"], 1);
    TapAt(Screen(-100, 0));
    EXPECT_EQ(_clicks["back"], 2);

    back->Object().SetAsLastSibling();
    TapAt(Screen(100, 0));
    EXPECT_EQ(_clicks["back"], 3);
}

TEST_F(PointersTest, WhatIsShrunkToNothingTakesNoTouches)
{
    AddButton(_canvas, ui::Centre(400, 200), "back");
    const auto front = AddButton(_canvas, ui::Centre(400, 200), "front");
    for (const Vector3 flat : {Vector3(0, 0, 0), Vector3(0, 1, 1), Vector3(1, 0, 1)})
    {
        front->Object().SetLocalScale(flat);
        TapAt(Screen(100, 50));
    }
    EXPECT_EQ(_clicks["back"], 3);
    EXPECT_EQ(_clicks["front"], 0);
}

TEST_F(PointersTest, GroupsBlockLetThroughOrSilence)
{
    AddButton(_canvas, ui::Centre(400, 200), "back");
    const auto page = ui::Box(_canvas, ui::Fill());
    const auto group = page->Object().Add<UiGroup>();
    AddButton(page, ui::Centre(400, 200), "front");

    const struct { bool isEnabled, isInteractable, blocks; const char* clicked; } cases[] = {
        {true, true, true, "front"},
        {true, false, true, ""},
        {true, true, false, "back"},
        {true, false, false, "back"},
        {false, false, false, "front"},
    };
    for (const auto& c : cases)
    {
        group->SetEnabled(c.isEnabled);
        group->IsInteractable = c.isInteractable;
        group->BlocksTouches = c.blocks;
        _clicks.clear();
        Advance(0.4);
        TapAt(Screen(0, 0));
        EXPECT_EQ(_clicks["front"], std::string(c.clicked) == "front");
        EXPECT_EQ(_clicks["back"], std::string(c.clicked) == "back");
    }
}

TEST_F(PointersTest, ClicksOnReleaseOverTheSameButton)
{
    AddButton(_canvas, ui::At(0, 200, 400, 200), "one");
    AddButton(_canvas, ui::At(0, -200, 400, 200), "two");

    PressAt(Screen(0, 200));
    EXPECT_EQ(_clicks["one"], 0);
    MoveFinger(Screen(150, 200)); // Nobody handles drags here, so this is none.
    ReleaseAt(Screen(150, 200));
    EXPECT_EQ(_clicks["one"], 1);

    Drag(Screen(0, 200), Screen(0, -200));
    Drag(Screen(0, 200), Screen(0, 500));
    EXPECT_EQ(_clicks["one"], 1);
    EXPECT_EQ(_clicks["two"], 0);
}

TEST_F(PointersTest, EachKindOfEventGoesToTheNearestElementThatHandlesIt)
{
    const auto list = ui::Block(_canvas, ui::Centre(800, 800), Color::White());
    list->TakesTouches = true;
    const auto listener = list->Object().Add<Listener>();
    AddButton(list, ui::Centre(400, 200), "button");

    for (const float y : {0, 95}) // also over its edge
        Drag(Screen(0, y), Screen(0, y + 20)); // less than 2 % of the width
    EXPECT_EQ(_clicks["button"], 2);
    EXPECT_EQ(listener->Heard, "");

    Drag(Screen(0, 0), Screen(0, 60));
    EXPECT_EQ(_clicks["button"], 2);
    EXPECT_EQ(listener->Heard, "begin end ");

    listener->Heard.clear();
    Drag(Screen(300, 300), Screen(300, 200)); // Beside the button, it is pressed and dragged itself.
    EXPECT_EQ(listener->Heard, "down begin up end ");

    listener->Heard.clear();
    listener->IsDraggable = false; // A finger that slides still clicks.
    Drag(Screen(0, 0), Screen(0, 60));
    EXPECT_EQ(_clicks["button"], 3);
    EXPECT_EQ(listener->Heard, "");
}

TEST_F(PointersTest, OneFingerAtATime)
{
    AddButton(_canvas, ui::At(0, 200, 400, 200), "one");
    AddButton(_canvas, ui::At(0, -200, 400, 200), "two");

    PressAt(Screen(0, 900), 0); // rests beside the UI
    PressAt(Screen(0, 200), 1);
    PressAt(Screen(0, -200), 2);
    EXPECT_FALSE(UiPointers::BeganOverUi(0));
    EXPECT_TRUE(UiPointers::BeganOverUi(2));
    ReleaseAt(Screen(0, -200), 2);
    ReleaseAt(Screen(0, 200), 1);
    EXPECT_EQ(_clicks["one"], 1);
    EXPECT_EQ(_clicks["two"], 0);
}

TEST_F(PointersTest, TwoThumbsTakeTurns)
{
    AddButton(_canvas, ui::At(0, 200, 400, 200), "one");
    AddButton(_canvas, ui::At(0, -200, 400, 200), "two");
    const struct
    {
        const char* name;
        int alone; // frames before the second comes
        int second;
        int frames; // with both down
        int clicks;
    } cases[]{
        {"a moment before the first is lifted", 0, -200, 3, 1},
        {"slowly", 30, -200, 30, 1},
        {"on the same button", 0, 200, 3, 0},
        {"slowly on the same button", 30, 200, 3, 0},
    };
    for (const auto& c : cases)
    {
        _clicks.clear();
        PressAt(Screen(0, 200), 0);
        Frames(c.alone);
        PressAt(Screen(0, c.second), 1);
        Frames(c.frames);
        ReleaseAt(Screen(0, 200), 0);
        ReleaseAt(Screen(0, c.second), 1);
        EXPECT_EQ(_clicks["one"], 1) << c.name;
        EXPECT_EQ(_clicks["two"], c.clicks) << c.name;
    }
}

TEST_F(PointersTest, WhatOneThumbOpensCoversWhatTheOtherIsLiftedFrom)
{
    AddButton(_canvas, ui::At(0, -200, 100, 100), "below");
    ui::Button(_canvas, ui::At(0, 200, 100, 100), Sprite(), [this]
    { ui::Block(_canvas, ui::Fill(), Color::White())->TakesTouches = true; });
    PressAt(Screen(0, 200), 0);
    PressAt(Screen(0, -200), 1);
    Input::Release(0, Screen(0, 200));
    ReleaseAt(Screen(0, -200), 1);
    EXPECT_EQ(_clicks["below"], 0);
}

TEST_F(PointersTest, AFingerThatOnlyRestsGivesWay)
{
    const auto card = AddButton(_canvas, ui::At(0, 200, 400, 200), "card");
    AddButton(_canvas, ui::At(0, -200, 400, 200), "button");
    const auto listener = card->Object().Add<Listener>();
    for (const bool isDragging : {false, true})
    {
        _clicks.clear();
        listener->Heard.clear();
        PressAt(Screen(0, 200), 1);
        if (isDragging)
            MoveFinger(Screen(0, 250), 1);
        Advance(0.4);
        TapAt(Screen(0, -200));
        PressAt(Screen(0, -200), 2);
        Advance(0.4);
        MoveFinger(Screen(0, 280), 1);
        ReleaseAt(Screen(0, 280), 1);
        ReleaseAt(Screen(0, -200), 2);
        EXPECT_EQ(_clicks["button"], isDragging ? 0 : 2); // a palm that comes during a drag presses nothing
        EXPECT_EQ(_clicks["card"], 0);
        EXPECT_EQ(listener->Heard, isDragging ? "begin end " : "");
    }
}

TEST_F(PointersTest, AThumbThatHasJustComeToRestHoldsUpNoDrag)
{
    AddButton(_canvas, ui::At(0, 200, 400, 200), "button");
    const auto card = AddButton(_canvas, ui::At(0, -200, 400, 200), "card");
    const auto listener = card->Object().Add<Listener>();
    PressAt(Screen(0, 200), 1);
    Drag(Screen(0, -200), Screen(0, 0), 0.5);
    ReleaseAt(Screen(0, 200), 1);
    EXPECT_EQ(listener->Heard, "begin end ");
    EXPECT_EQ(_clicks["button"], 0);
}

TEST_F(PointersTest, ADoubleTapConcernsOneThing)
{
    AddButton(_canvas, ui::Centre(400, 200), "below");
    const auto front = AddButton(_canvas, ui::Centre(400, 200), "front");
    TapAt(Screen(0, 0));
    TapAt(Screen(0, 0));
    EXPECT_EQ(_clicks["front"], 2);

    front->Clicked().Subscribe([&] { front->Object().Destroy(); });
    const auto tapOn = [this](int taps)
    {
        for (; taps > 0; --taps)
            TapAt(Screen(0, 0)), Advance(0.2);
    };
    tapOn(3);
    EXPECT_EQ(_clicks["below"], 0);
    TapAt(Screen(120, 0));
    EXPECT_EQ(_clicks["below"], 1) << "elsewhere it is another tap";
    Advance(0.4);
    TapAt(Screen(0, 0));
    EXPECT_EQ(_clicks["below"], 2);

    AddButton(_canvas, ui::Centre(400, 200), "next");
    tapOn(6);
    EXPECT_GT(_clicks["next"], 0) << "who goes on tapping means what is to be seen";
}

TEST_F(PointersTest, NeighboursInAWideWindowAreClickedOneRightAfterTheOther)
{
    Screen::SetNative({1920, 1080}, {{0, 0}, {1920, 1080}});
    for (const char* name : {"left", "right"})
    {
        const auto button = AddButton(_canvas, ui::At(name[0] == 'l' ? -20 : 20, 0, 36, 36), name);
        TapAt(PlaceOf(button));
        Advance(0.2);
        EXPECT_EQ(_clicks[name], 1) << name;
    }
}

TEST_F(PointersTest, ADoubleTapStaysOneWhileASlowDeviceOpensAPage)
{
    AddButton(_canvas, ui::Centre(400, 200), "front")->Clicked().Subscribe([this]
    {
        AddButton(_canvas, ui::Centre(400, 200), "page");
    });
    TapAt(Screen(0, 0));
    Input::Press(0, Screen(0, 0));
    Frame(0.5);
    ReleaseAt(Screen(0, 0));
    EXPECT_EQ(_clicks["page"], 0);
}

TEST_F(PointersTest, ATapOnAButtonThatHasJustGoneClicksNothingElse)
{
    AddButton(_canvas, ui::Centre(400, 200), "below");
    const auto front = AddButton(_canvas, ui::Centre(400, 200), "front");
    TapAt(Screen(0, 0));
    Advance(5);
    front->Object().Destroy();
    Advance(0.4); // no double tap
    TapAt(Screen(0, 0));
    EXPECT_EQ(_clicks["below"], 0);
    Advance(0.4);
    TapAt(Screen(0, 0));
    EXPECT_EQ(_clicks["below"], 1);
}

TEST_F(PointersTest, APressThatIsInterruptedEndsWithoutAClick)
{
    const struct { const char* name; std::function<void(SceneObject&)> interrupt; const char* heard; } cases[] = {
        {"cancelled", [](SceneObject&) { UiPointers::Cancel(); }, "down up "},
        {"deactivated", [](SceneObject& object) { object.SetActive(false); }, "down up "},
        {"destroyed", [](SceneObject& object) { object.Destroy(); }, "down "},
    };
    for (const auto& c : cases)
    {
        const auto panel = ui::Block(_canvas, ui::Centre(400, 200), Color::White());
        panel->TakesTouches = true;
        std::string heard;
        const auto listener = panel->Object().Add<Listener>();
        const auto button = AddButton(_canvas, ui::At(0, 400, 400, 200), c.name);

        PressAt(Screen(0, 0));
        c.interrupt(panel->Object());
        heard = listener->Heard;
        Frame();
        heard = listener ? listener->Heard : heard;
        ReleaseAt(Screen(0, 0));
        EXPECT_EQ(heard, c.heard) << c.name;

        PressAt(Screen(0, 400));
        c.interrupt(button->Object());
        Frame();
        ReleaseAt(Screen(0, 400));
        EXPECT_EQ(_clicks[c.name], 0) << c.name;
        if (button)
            button->Object().Destroy();
        if (panel)
            panel->Object().Destroy();
    }
}

TEST_F(PointersTest, ElementsAnswerBoardsOnTheUiLayer)
{
    AddButton(_canvas, ui::At(0, 200, 400, 200), "button");
    const auto piece = Scenes::Root().AddChild("Piece").Add<BoxCollider>();
    const uint32_t uiLayer = 1 << Colliders::UiLayer;

    const Vector2 overButton = _camera->ScreenToWorld(Screen(100, 200));
    ASSERT_TRUE(Colliders::At(overButton, uiLayer));
    EXPECT_EQ(Colliders::At(overButton, uiLayer)->Object().Parent()->Name(), "button");
    EXPECT_FALSE(Colliders::At(overButton, ~uiLayer));
    EXPECT_EQ(Colliders::At({0, 0}), piece);
    EXPECT_FALSE(Colliders::At({0, 0}, uiLayer));
}

TEST_F(PointersTest, AnErrorInAClickDoesNotStopTheFrame)
{
    ui::Button(_canvas, ui::Centre(400, 200), Sprite(), [] { throw std::runtime_error("broken handler"); });
    ExpectError("broken handler");
    TapAt(Screen(0, 0));
}
