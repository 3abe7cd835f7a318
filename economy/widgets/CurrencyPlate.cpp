#include "economy/widgets/CurrencyPlate.h"

namespace
{
constexpr float IconShare = 1.14f; // of the plate's height
constexpr float PlusShare = 0.94f;
constexpr float FromEnd = 34; // of the plate, to the middle of its icon or plus
constexpr float BesideIcon = 8;

// As large as the bar's own icon when it arrives.
const Template FlyingCoin{"FlyingCoin",
                          [](SceneObject& parent) { return ui::Image(parent, ui::Centre(90, 90), "kit/coin"); }};
const Template FlyingCrystal{"FlyingCrystal",
                             [](SceneObject& parent) { return ui::Image(parent, ui::Centre(90, 90), "kit/crystal"); }};
} // namespace

Ref<Button> ui::CurrencyPlate(const Area& plate, Ref<CurrencyBar> bar, CurrencyBar::Currency currency,
                              Callback<> onPlus)
{
    const bool isGold = currency == CurrencyBar::Currency::Gold;
    const Vector2 size = plate.Object().Rectangle()->Size();
    const float iconSize = size.y * IconShare;

    const auto icons = plate.Add<FlyingIcons>();
    icons->Icon = isGold ? FlyingCoin : FlyingCrystal;
    icons->ArrivalSound = isGold ? "ui_coin" : "ui_crystal";
    icons->Start = plate.Object().Rectangle();
    const float room = size.x - 2 * (FromEnd + iconSize / 2 + BesideIcon);
    icons->NumberText = plate.Label(At(0, 5, room, size.y), TextStyle::Hud, "0", size.y * 0.6f);
    icons->NumberText->IsWrapped = false;
    icons->NumberText->IsAutoSized = true;
    icons->AmountText = plate.Label(At(0, -size.y, 300, 90), TextStyle::Title, "", 64);

    const auto icon = plate.Image(At(FromEnd - size.x / 2, 6, iconSize, iconSize), isGold ? "coin" : "crystal");
    icon->KeepsAspect = true;
    icons->Target = icon->Object().Rectangle();

    bar->Counted = currency;
    bar->Icons = icons;
    if (!onPlus)
        return nullptr;
    const float plusSize = size.y * PlusShare;
    return plate.SpriteButton(At(size.x / 2 - FromEnd, 4, plusSize, plusSize), "plus_button", std::move(onPlus));
}
