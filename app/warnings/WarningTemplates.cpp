#include "app/warnings/WarningTemplates.h"

#include "app/warnings/AppWarnings.h"
#include "foundation/ui/kit/Panel.h"
#include "foundation/ui/WholeScreenImage.h"

namespace
{
enum class Ground
{
    Dark, // the controller's backdrop
    Day
};

// A pet that holds a sign with a message and one button.
class WarningSign
{
public:
    WarningSign(SceneObject& parent, Ground ground, const char* pet, const char* title, const char* text)
        : _screen(ui::Box(parent, ui::Fill(), title)), _panel(_screen, ui::At(0, -168, 860, 536))
    {
        if (ground == Ground::Day)
            ui::WholeScreenImage(_screen, "system/ground_day")->Object().SetAsFirstSibling();
        const auto titleText = _panel.Ribbon(title);
        titleText->Size = 78;
        titleText->Object().Parent()->Rectangle()->SetSize({780, 136});
        const ui::Place onTheRibbon{{0.5f, 1}, {0.5f, 1}, {0.5f, 0}, {0, 46}};
        _panel.Image(onTheRibbon, pet);
        Message = _panel.Label(ui::Top(120, 780, 150), TextStyle::Body, text, 54);
        Message->LineSpacing = 1.06f;
    }

    template <class T>
    Ref<T> Add() const
    {
        return _screen.Add<T>();
    }

    Ref<Button> AddButton(const ui::Caption& caption, Callback<> onClick) const
    {
        return _panel.Button(ui::Bottom(74, 748, 150), "button_green", caption, std::move(onClick));
    }

    Ref<Text> Message;

private:
    ui::Area _screen;
    ui::Panel _panel;
};
} // namespace

const Template NoConnectionWarningTemplate{"NoConnectionWarning", [](SceneObject& parent)
{
    const WarningSign sign(parent, Ground::Dark, "system/pet_no_connection", "No Connection",
                           "Check your internet\nand try again.");
    const auto warning = sign.Add<NoConnectionWarning>();
    warning->_messageText = sign.AddButton("Retry", [warning] { warning->OnRetryButtonClicked(); })->Label;
    return warning;
}};

const Template MaintenanceWarningTemplate{"MaintenanceWarning", [](SceneObject& parent)
{
    const WarningSign sign(parent, Ground::Day, "system/pet_maintenance", "Back Soon",
                           "We are making the game better.\nCome back in a little while!");
    const auto warning = sign.Add<MaintenanceWarning>();
    sign.AddButton("Close Game", [warning] { warning->OnRetryButtonClicked(); });
    return warning;
}};

const Template UpdateWarningTemplate{"UpdateWarning", [](SceneObject& parent)
{
    const WarningSign sign(parent, Ground::Day, "system/pet_update", "New Version",
                           "New fun is waiting for you!\nUpdate the game to play on.");
    const auto warning = sign.Add<UpdateWarning>();
    sign.AddButton("Update", [warning] { warning->OnUpdateButtonClicked(); });
    return warning;
}};

const Template RestartWarningTemplate{"RestartWarning", [](SceneObject& parent)
{
    const WarningSign sign(parent, Ground::Day, "system/pet_restart", "Fresh Start",
                           "Something got mixed up.\nA restart puts it right.");
    const auto warning = sign.Add<RestartWarning>();
    warning->_messageText = sign.Message;
    sign.AddButton("Restart", [warning] { warning->OnRestartButtonClicked(); });
    return warning;
}};

const Template BannedAccountWarningTemplate{"BannedAccountWarning", [](SceneObject& parent)
{
    const WarningSign sign(parent, Ground::Dark, "system/pet_blocked", "Account Blocked",
                           "This account cannot play now.\nIs that a mistake? Write to us!");
    const auto warning = sign.Add<BannedAccountWarning>();
    warning->_messageText = sign.Message;
    sign.AddButton({"Support", "sign_mail"}, [warning] { warning->OnSupportButtonClicked(); });
    return warning;
}};
