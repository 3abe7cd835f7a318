/*
 * Lets the player switch sound and vibration, write to the support, or leave a running game. The
 * controllers hold the settings; the popup changes them there and then draws its switches and
 * pictures from what they report. The arguments decide on the layout: without a way home or a
 * replay, the buttons for both go and the paper gets shorter. Leaving and closing pass through an
 * interstitial, while the switches and the support button act at once.
 */
#include "menu/popups/SettingsPopup.h"

#include "app/config/SettingsController.h"
#include "backend/account/UserController.h"
#include "foundation/device/VibrationController.h"
#include "foundation/log/SupportLogController.h"
#include "foundation/log/SupportMail.h"
#include "foundation/registry/ControllerManager.h"
#include "foundation/ui/kit/Panel.h"
#include "menu/popups/PopupPlace.h"
#include "plugins/kivo/KivoActionExtension.h"
#include "services/analytics/AnalyticsController.h"

void SettingsPopup::ArrangePopup(const PopupArgs& args)
{
    _args = args.As<SettingsPopupArgs>();
    // One callback is enough to keep both buttons; they go only when neither is set.
    if (!_args.OnHome && !_args.OnReplay)
        HideWaysOutOfTheGame();
    ShowSoundStatus();
    ShowVibrationStatus();
}

// Must run once at most for each popup built, as every call takes another 236 off the height.
void SettingsPopup::HideWaysOutOfTheGame()
{
    constexpr float roomOfBoth = 236;
    _homeButton->Object().SetActive(false);
    _replayButton->Object().SetActive(false);
    UiRect& paper = *Object().Rectangle();
    // The paper hangs from its upper edge, so the height goes from below: 924 becomes 688. The
    // support button is placed from the lower edge and moves up with it, its top from 696 to 460,
    // just where the hidden buttons began.
    paper.SetSize(paper.Size() - Vector2{0, roomOfBoth});
}

// Reads the state from the controller, so it can be called at any time to bring the switch and the
// picture back in line with it.
void SettingsPopup::ShowSoundStatus()
{
    const bool isOn = !ControllerManager::Instance->SettingsController->IsAudioMuted();
    _soundSwitchButton->SetOn(isOn, false);
    _muteImage->SetSprite(isOn ? "kit/option_sound_on" : "kit/option_sound_off");
}

void SettingsPopup::ShowVibrationStatus()
{
    const bool isOn = ControllerManager::Instance->UserController->GetIsVibrationActive();
    _vibrationSwitchButton->SetOn(isOn, false);
    _vibrationStatusImage->SetSprite(isOn ? "menu/option_vibration_on" : "menu/option_vibration_off");
}

// The value the toggle passes is dropped by the template's callback; what is shown afterwards
// comes from the controller.
void SettingsPopup::OnAudioClicked()
{
    ControllerManager::Instance->SettingsController->MuteAudio();
    ShowSoundStatus();
}

// Turns the stored setting round instead of trusting the toggle's value. The user controller keeps
// the choice and the vibration controller acts on it, so both have to be told.
void SettingsPopup::OnVibrationStatusChangeButtonClicked()
{
    const auto& controllers = *ControllerManager::Instance;
    const bool isOn = !controllers.UserController->GetIsVibrationActive();
    controllers.UserController->SetIsVibrationActive(isOn);
    controllers.VibrationController->SetHapticStatus(isOn);
    // A short sample of what was switched on. It comes after SetHapticStatus, so that haptics are
    // already on.
    if (isOn)
        controllers.VibrationController->VibrateDefault();
    ShowVibrationStatus();
}

void SettingsPopup::OnHomeButtonClicked()
{
    ControllerManager::Instance->AnalyticsController->SenButtonClicked("settings_home_button");
    // The popup does not close itself here; what happens to it after the ad is up to the caller's
    // callback.
    GoOnAfterInterstitial("Settings", [this] { SafeInvoke(_args.OnHome); });
}

void SettingsPopup::OnReplayButtonClicked()
{
    ControllerManager::Instance->AnalyticsController->SenButtonClicked("settings_replay_button");
    GoOnAfterInterstitial("Settings", [this] { SafeInvoke(_args.OnReplay); });
}

void SettingsPopup::OnSupportClicked()
{
    SupportMail::Send(*ControllerManager::Instance->SupportLogController, "Tovaro Support");
}

// Overrides the plain close, so the close button too leads through the ad before the caller's
// OnPopupClose is passed on.
void SettingsPopup::OnCloseButtonClicked()
{
    GoOnAfterInterstitial("Settings", [this] { ClosePopup(true, _args.OnPopupClose); });
}

namespace
{
// The parts of a row that change with its setting; the name does not, so it is not kept.
struct Row
{
    Ref<Image> picture;
    Ref<Toggle> toggle;
};

// Picture, name and switch share the same y, the middle of the row. The sprite and the switch
// position given here are only a start: ArrangePopup replaces both with the real state.
Row AddRow(const ui::Area& panel, float y, const std::string& name, Callback<bool> onChange)
{
    Row row;
    row.picture = panel.Image(ui::OnPopup(-300, y, 104, 108), "option_sound_on");
    panel.Label(ui::OnPopup(-6, y, 420, 80), TextStyle::Heading, name, 58)->AlignX = Align::Left;
    row.toggle = panel.Toggle(ui::OnPopup(266, y, 160, 92), true, std::move(onChange));
    return row;
}

// A large button with its sign above the name.
Ref<Button> AddTallButton(const ui::Area& panel, float x, const std::string& face, const std::string& name,
                          const std::string& sign, Callback<> onClick)
{
    // Two of these at x = -197 and 197 leave a gap of 394 - 370 = 24 and together span 764, the
    // width of the inset and of the support button.
    const auto button = panel.Button(ui::OnPopup(x, 551, 370, 182), face, "", std::move(onClick));
    const ui::Area content(button->Content);
    content.Image(ui::At(0, 31), sign)->SetOwnSize(1.17f);
    content.Label(ui::At(0, -52, 340, 80), TextStyle::Button, name, 64);
    return button;
}
} // namespace

const Template SettingsPopupTemplate{"SettingsPopup", [](SceneObject& parent)
{
    const ui::Panel panel(parent, ui::PopupPaper(860, 924, 460));
    const auto popup = panel.Add<SettingsPopup>();
    panel.Ribbon("Settings");
    panel.Inset(ui::Top(96, 764, 336));
    const Row sound = AddRow(panel, 184, "Sound", [popup](bool) { popup->OnAudioClicked(); });
    // The line lies halfway between the rows at 184 and 344, which is also the middle of the
    // inset: 96 + 336 / 2 = 264.
    ui::Block(panel, ui::OnPopup(65, 264, 562, 4), Color::FromHex(0xEFD9AF));
    const Row vibration =
        AddRow(panel, 344, "Vibration", [popup](bool) { popup->OnVibrationStatusChangeButtonClicked(); });
    // ArrangePopup uses these references without a check, so each has to be set before the popup
    // is arranged.
    popup->_muteImage = sound.picture;
    popup->_soundSwitchButton = sound.toggle;
    popup->_vibrationStatusImage = vibration.picture;
    popup->_vibrationSwitchButton = vibration.toggle;

    popup->_homeButton =
        AddTallButton(panel, -197, "button_blue", "Home", "sign_home", [popup] { popup->OnHomeButtonClicked(); });
    popup->_replayButton = AddTallButton(panel, 197, "button_orange", "Replay", "sign_replay",
                                         [popup] { popup->OnReplayButtonClicked(); });
    panel.Button(ui::Bottom(81, 764, 147), "button_purple", {"Support", "sign_mail"},
                 [popup] { popup->OnSupportClicked(); });
    panel.CloseButton([popup] { popup->OnCloseButtonClicked(); });
    return popup;
}};
