#include "foundation/ui/kit/Panel.h"
#include "minigames/solitaire/screens/MinigameSolitaireRateUsUI.h"
#include "minigames/solitaire/screens/ScreenParts.h"

const Template MinigameSolitaireRateUsTemplate{"MinigameSolitaireRateUs", [](SceneObject& parent)
{
    const auto screen = ui::Box(parent, ui::Fill(), "RateUs")->Object().Add<MinigameSolitaireRateUsUI>();
    solitaire::AddCover(screen);

    const ui::Panel panel(screen, ui::At(0, -197, 860, 594));
    panel.Ribbon("Rate us!")->Size = 84;
    panel.Image(ui::Top(-364, 418, 323), solitaire::ScreenPicture("queen_asks")); // her paws lie on the ribbon
    panel.CloseButton([screen] { screen->OnCloseButtonClicked(); });

    screen->_rating = ui::RatingStars(panel.Inset(ui::Top(112, 748, 200)));
    panel.Button(ui::Top(346, 748, 152), "button_green", "Rate", [screen] { screen->_rating->OnRateButtonClicked(); });
    return screen;
}};
