#include "foundation/ui/kit/Panel.h"
#include "minigames/solitaire/screens/ScreenParts.h"
#include "minigames/solitaire/settings/MinigameSolitaireSettingsUI.h"

namespace
{
constexpr float RowHeight = 152;

struct Option
{
    Ref<Image> Picture;
    Ref<Toggle> Switch;
};

Option AddOption(const ui::Area& well, int row, const std::string& picture, const std::string& name, Callback<> onClick)
{
    const auto strip = well.Box(ui::Top(10 + RowHeight * static_cast<float>(row), 864, RowHeight), name);
    if (row > 0)
        ui::Block(strip, ui::TopRight(32, -2, 680, 4), Color::FromHex(0xEFD9AF));

    Option option;
    option.Picture = strip.Image(ui::Left(28), picture);
    strip.Label(ui::Left(156), TextStyle::Body, name);
    option.Switch = strip.Toggle(ui::Right(32), false, [onClick = std::move(onClick)](bool) { onClick(); });
    // The whole row can be touched.
    ui::Block(option.Switch, ui::Right(-32, 864, RowHeight), Color::Clear())->TakesTouches = true;
    return option;
}
} // namespace

const Template MinigameSolitaireSettingsTemplate{"MinigameSolitaireSettings", [](SceneObject& parent)
{
    const auto screen = ui::Box(parent, ui::Fill(), "Settings")->Object().Add<MinigameSolitaireSettingsUI>();
    solitaire::AddCover(screen);

    const ui::Panel panel(screen, ui::At(0, -34, 960, 1048));
    screen->_optionsRectTransform = panel.Object().Rectangle();
    panel.Ribbon("Settings")->Object().Parent()->Rectangle()->SetSize({620, 136});
    panel.RoundButton(ui::TopLeft(40, 36, 100), "sign_back", [screen] { screen->OnBackButtonClicked(); });

    const auto well = panel.Inset(ui::Top(164, 864, 622));
    const Option sound = AddOption(well, 0, "option_sound_on", "Sound", [screen] { screen->OnSoundSwitchClicked(); });
    screen->_soundImage = sound.Picture;
    screen->_soundOnSprite = "kit/option_sound_on";
    screen->_soundOffSprite = "kit/option_sound_off";
    screen->_soundSwitchButton = sound.Switch;
    screen->_dealThreeCardsSwitchButton =
        AddOption(well, 1, solitaire::ScreenPicture("option_draw_three"), "Draw three cards",
                  [screen] { screen->OnDealThreeCardsSwitchClicked(); }).Switch;
    screen->_showThreeWasteCardsSwitchButton =
        AddOption(well, 2, solitaire::ScreenPicture("option_keep_three"), "Show three waste cards",
                  [screen] { screen->OnShowThreeWasteCardsSwitchClicked(); }).Switch;
    screen->_leftHandedModeSwitchButton =
        AddOption(well, 3, solitaire::ScreenPicture("option_left_hand"), "Left-handed",
                  [screen] { screen->OnLeftHandedModeSwitchClicked(); }).Switch;

    panel.Button(ui::TopLeft(48, 820, 418, 147), "button_blue", {"My stats", "sign_stats"},
                 [screen] { screen->OnMyStatsButtonClicked(); });
    panel.Button(ui::TopRight(48, 820, 418, 147), "button_purple", {"Support", "sign_mail"},
                 [screen] { screen->OnSupportButtonClicked(); });
    return screen;
}};
