#include "foundation/ui/kit/Panel.h"
#include "minigames/frame/revive/RevivePopup.h"

const Template RevivePopupTemplate{"RevivePopup", [](SceneObject& parent)
{
    const ui::Panel panel(parent, ui::At(0, -23, 860, 834));
    const auto popup = panel.Add<RevivePopup>();
    const auto glow = panel.Image(ui::At(0, 100, 1900, 1900), "effects/fx_glow");
    glow->SetColor(Color::FromHex(0xB7A4FF, 0.34f));
    glow->Object().SetAsFirstSibling();
    panel.Ribbon("Continue?");
    panel.Image(ui::Top(92), "results/well_revive");
    panel.Image(ui::Top(104, 411, 430), "results/revive_pet")->Object().Rectangle()->SetAnchoredPosition({20, -104});

    const auto onClick = [popup] { popup->OnReviveButtonClicked(); };
    popup->_reviveButton = panel.Button(ui::Bottom(72, 748, 178), "button_green", {"Revive", "video"}, onClick);
    popup->_reviveAd = ui::RewardedAd(popup->_reviveButton);
    popup->_goldButton = panel.Button(ui::Bottom(72, 748, 178), "button_orange", {"900", "coin"}, onClick);
    popup->_closeButton = panel.CloseButton([popup] { popup->OnCloseButtonClicked(); });
    return popup;
}};
