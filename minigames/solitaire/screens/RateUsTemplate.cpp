#include "foundation/ui/kit/Panel.h"
#include "minigames/solitaire/screens/MinigameSolitaireRateUsUI.h"
#include "minigames/solitaire/screens/ScreenParts.h"

const Template MinigameSolitaireRateUsTemplate{"MinigameSolitaireRateUs", [](SceneObject& parent)
{
    const auto screen = solitaire::AddScreen<MinigameSolitaireRateUsUI>(parent, "RateUs");
    solitaire::AddCover(screen);

    const ui::Panel panel(screen, ui::At(0, -197, 860, 594));
    panel.Ribbon("Rate us!")->Size = 84;
    panel.Image(ui::Top(-364, 418, 323), solitaire::ScreenPicture("queen_asks")); // her paws lie on the ribbon
    panel.CloseButton([screen] { screen->OnCloseButtonClicked(); });

    const auto well = panel.Inset(ui::Top(112, 748, 200));
    for (int star = 1; star <= 5; ++star)
    {
        const ui::Place place = ui::At(140 * static_cast<float>(star - 3), -3, 126, 121.5f);
        const auto button = well.SpriteButton(place, "star", [screen, star] { screen->OnStarButtonClicked(star); });
        screen->_fillStars.push_back(button->Face);
    }
    screen->_selectedStarSprite = ui::KitSprite("star");
    screen->_unselectedStarSprite = ui::KitSprite("star_empty");

    panel.Button(ui::Top(346, 748, 152), "button_green", "Rate", [screen] { screen->OnRateButtonClicked(); });
    return screen;
}};
