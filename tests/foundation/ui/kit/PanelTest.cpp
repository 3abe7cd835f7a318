#include "engine/testing/UiFixture.h"
#include "foundation/ui/kit/Panel.h"

namespace
{
class PanelTest : public UiFixture
{
protected:
    void SetUp() override
    {
        UiFixture::SetUp();
        const auto camera = Scenes::Root().AddChild("Camera").Add<Camera>();
        _canvas = ui::Canvas(Scenes::Root(), "Canvas", camera);
    }

    Ref<Canvas> _canvas;
};
} // namespace

TEST_F(PanelTest, APopupIsPlayedByWhatStandsOnIt)
{
    std::string played;
    ui::Button(_canvas, ui::Fill(), Sprite(), [&] { played += "game "; });
    ui::Cover(_canvas);
    const auto panel = ui::Panel(_canvas, ui::Centre(860, 880));
    panel.Ribbon("Continue?");
    const auto revive = panel.Button(ui::Bottom(290, 748, 156), "button_green", {"Free", "video"}, [&] { played += "revive "; });
    panel.CloseButton([&] { played += "close "; });
    panel.Toggle(ui::Top(100), false, [&](bool isOn) { played += isOn ? "on " : "off "; });
    Frame();

    TapAt({20, 20});
    Tap("Free");
    revive->Label->SetText("900");
    Tap("900");
    Tap(panel.Object().FindChild("close"));
    Tap(panel.Object().FindChild("toggle_on"));
    EXPECT_EQ(played, "revive revive close on ");
    EXPECT_TRUE(Sees("Continue?"));
}

TEST_F(PanelTest, AButtonGivesWayWhileItIsPressed)
{
    const ui::Area area(_canvas);
    const auto button = area.Button(ui::Centre(400, 134), "button_blue", "Ok", {});
    const auto own = button->Face->GetSprite();
    const float place = PlaceOf(button->Label).y;

    PressAt(PlaceOf(button));
    EXPECT_EQ(button->Face->GetSprite(), Sprite("kit/button_blue_pressed"));
    EXPECT_NEAR(PlaceOf(button->Label).y, place - 11, 1);

    MoveFinger({20, 20}); // The finger has changed its mind.
    EXPECT_EQ(button->Face->GetSprite(), own);
    MoveFinger(PlaceOf(button));
    EXPECT_NE(button->Face->GetSprite(), own);

    button->Object().SetActive(false);
    EXPECT_EQ(button->Face->GetSprite(), own);
    EXPECT_FLOAT_EQ(PlaceOf(button->Label).y, place);
}

TEST_F(PanelTest, ASliderFollowsTheFinger)
{
    const ui::Area area(_canvas);
    const auto slider = area.Slider(ui::Centre(800, 32), 0.5f, {});
    Drag({540, 960}, {740, 1000});
    EXPECT_NEAR(slider->Value(), 0.75f, 0.001f);
    Drag({740, 960}, {1079, 960});
    EXPECT_FLOAT_EQ(slider->Value(), 1);
    TapAt({140, 960});
    EXPECT_FLOAT_EQ(slider->Value(), 0);
}
