#include "menu/account/SwitchAccountPopup.h"

#include "foundation/ui/kit/Panel.h"
#include "plugins/kivo/KivoActionExtension.h"

void SwitchAccountPopup::ArrangePopup(const PopupArgs& args)
{
    _args = args.As<SwitchAccountPopupArgs>();
    _petCard->Show(_args.PetDTO, _args.Nickname);
}

void SwitchAccountPopup::OnSwitchAccountButtonClicked()
{
    SafeInvoke(_args.OnSwitchAccount);
    ClosePopup(true, _args.OnPopupClose);
}

void SwitchAccountPopup::OnNotSwitchAccountButtonClicked()
{
    SafeInvoke(_args.OnNotSwitchAccount);
    ClosePopup(true, _args.OnPopupClose);
}

const Template SwitchAccountPopupTemplate{"SwitchAccountPopup", [](SceneObject& parent)
{
    const ui::Panel panel(parent, ui::At(0, -32, 860, 640));
    const auto popup = panel.Add<SwitchAccountPopup>();
    panel.Ribbon("Switch Account?")->Size = 72;
    popup->_petCard = ui::PetCard(panel, ui::Top(96, 764, 300));
    panel.Button(ui::At(-195, -173, 374, 137), "button_green", "Switch",
                 [popup] { popup->OnSwitchAccountButtonClicked(); });
    panel.Button(ui::At(195, -173, 374, 137), "button_purple", "Keep",
                 [popup] { popup->OnNotSwitchAccountButtonClicked(); });
    return popup;
}};
