/*
 * Builds the crystal popup: the score, the crystals won, the multiplier bar with its pointer, and
 * the two claim buttons. The helpers hand the popup the parts that it moves or rewrites later. The
 * bar's labels and the pointer's track are laid out to match the limits in CrystalMultiplier, so
 * bar, scale and limits have to change together.
 */
#include "foundation/ui/kit/Panel.h"
#include "menu/rewards/CrystalPopup.h"
#include "menu/popups/PopupPlace.h"

namespace
{
const Template WonCrystal{"WonCrystal",
                          [](SceneObject& parent) { return ui::Image(parent, ui::Centre(90, 83), "kit/crystal"); }};

// The picture and the number stand in one layout row and shift together as the number changes its
// width.
void AddCrystals(const ui::Area& panel, const Ref<CrystalPopup>& popup)
{
    const ui::Area row = panel.Box(ui::OnPopup(0, 350, 600, 140), "Crystals");
    row.Add<HorizontalLayout>()->Spacing.x = 26;
    const ui::Area place = row.Box(ui::Centre(122, 122), "Crystal"); // where those that fly arrive
    const auto crystal = place.Image(ui::Fill(), "crystal");
    crystal->KeepsAspect = true;
    const auto number = row.Label(ui::Centre(), TextStyle::Number, "", 128);
    number->IsWrapped = false;
    number->Object().Add<TextFit>();

    const auto flight = panel.Add<FlyingIcons>();
    flight->Icon = WonCrystal;
    // The crystal fills its place, so the icons set out from and return to the same spot; Scatter
    // is what spreads them in between.
    flight->Start = place.Object().Rectangle();
    flight->Target = crystal->Object().Rectangle();
    flight->NumberText = number;
    flight->ArrivalSound = "ui_crystal";
    flight->MostIcons = 10;
    flight->Scatter = {200, 200};
    flight->GrownScale = 1.6f;
    flight->ArrivalScale = 1.2f;
    flight->ShrinkSeconds = 0.6f;
    flight->Overshoot = 1.70158f;
    flight->StartDelay = 0;
    popup->_crystals = flight;
}

void AddMultiplierBar(const ui::Area& panel, const Ref<CrystalPopup>& popup)
{
    panel.Image(ui::OnPopup(0, 574), "menu/multiplier_bar");
    // Each x is the middle of a zone's label on the panel. The limits in CrystalMultiplier count
    // on the pointer's track and shrink by 0.28: 974 becomes about 273, between the labels at 228
    // and 310, and 654 becomes about 183, between 125 and 228.
    const std::pair<float, const char*> zones[] = {{-310, "1.4"}, {-229, "1.6"}, {-126, "1.8"}, {-1, "2.0"},
                                                   {125, "1.8"},  {228, "1.6"},  {310, "1.4"}};
    // The best zone, the one that begins with a 2, gets the larger type.
    for (const auto& [x, text] : zones)
        panel.Label(ui::OnPopup(x, 570, 120, 70), TextStyle::Button, text, text[0] == '2' ? 56 : 40);

    // The pointer's way is longer than the bar, and drawn smaller.
    constexpr float scale = 0.28f;
    // The popup moves the pointer between 1240 and -1240 inside this box; on the panel that is
    // about 347 to either side.
    const ui::Area way = panel.Box(ui::OnPopup(0, 475), "Way");
    way.Object().SetLocalScale(scale);
    const auto pointer = way.Image(ui::At(1240, -109.5f), "menu/multiplier_pointer");
    // Cancels the scale of the box, so the pointer is drawn in its picture's own size while its
    // way stays shortened.
    pointer->SetOwnSize(1 / scale);
    popup->_gamificationIndicatorRectTransform = pointer->Object().Rectangle();
}
} // namespace

const Template CrystalPopupTemplate{"CrystalPopup", [](SceneObject& parent)
{
    const ui::Panel panel(parent, ui::PopupPaper(860, 1114, 470));
    const auto popup = panel.Add<CrystalPopup>();
    const auto glow = panel.Image(ui::OnPopup(0, -70, 1100, 1100), "effects/fx_glow");
    glow->SetColor(Color::FromHex(0x7FF0D6, 0.5f));
    // Moved to the front of the child list, so that it is drawn behind the panel's other contents.
    glow->Object().SetAsFirstSibling();
    panel.Ribbon("Well Done!");
    panel.Image(ui::OnPopup(21.5f, -202.5f), "menu/pet_well_done");

    panel.Inset(ui::Top(96, 748, 340));
    panel.Label(ui::OnPopup(0, 142), TextStyle::Body, "Score", 46);
    popup->_scoreText = panel.Label(ui::OnPopup(0, 206), TextStyle::Heading, "", 76);
    ui::Block(panel, ui::OnPopup(0, 264, 628, 4), Color::FromHex(0xEFD9AF));
    AddCrystals(panel, popup);
    AddMultiplierBar(panel, popup);

    popup->_claimXMoreButton = panel.Button(ui::Top(660, 748, 182), "button_green", {"x2.0", "video"},
                                            [popup] { popup->OnClaimXMoreCrystalButtonClicked(); });
    // The multiplier is written straight onto the button's label; "x2.0" is replaced as soon as
    // the popup is arranged.
    popup->_claimMultiplierText = popup->_claimXMoreButton->Label;
    popup->_rewardedAd = ui::RewardedAd(popup->_claimXMoreButton);
    popup->_claimX1Button = panel.Button(ui::Top(894, 748, 141), "button_purple", "Claim",
                                         [popup] { popup->OnClaimX1CrystalButtonClicked(); });
    return popup;
}};
