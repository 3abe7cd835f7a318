#include "foundation/ui/kit/Panel.h"
#include "minigames/solitaire/screens/MinigameSolitaireNewGameUI.h"
#include "minigames/solitaire/screens/ScreenParts.h"

namespace
{
// A large button with a picture above its name.
void AddChoice(const ui::Panel& panel, float x, const std::string& face, const std::string& picture,
               const std::string& name, Callback<> onClick)
{
    const auto button = panel.SpriteButton(ui::At(x, 63, 482, 380), face, std::move(onClick));
    button->PressedOffset = 11;
    const ui::Area content(button->Content);
    content.Image(ui::Bottom(124), solitaire::ScreenPicture(picture))->SetOwnSize(0.92f);
    content.Label(ui::Bottom(38), TextStyle::Button, name, 72);
}
} // namespace

const Template MinigameSolitaireNewGameTemplate{"MinigameSolitaireNewGame", [](SceneObject& parent)
{
    const auto screen = ui::Box(parent, ui::Fill(), "NewGame")->Object().Add<MinigameSolitaireNewGameUI>();
    solitaire::AddCover(screen, [screen] { screen->OnEmptyBackgroundClicked(); });

    // Hangs on its upper edge, which slides up; the lowest part stays below the screen.
    const ui::Panel panel(screen, ui::Place{{0.5f, 0}, {0.5f, 0}, {0.5f, 1}, {}, {1080, 626}});
    screen->_playMenuRectTransform = panel.Object().Rectangle();
    AddChoice(panel, -255, "button_green", "deal_new", "New game", [screen] { screen->OnNewGameButtonClicked(); });
    AddChoice(panel, 255, "button_purple", "deal_again", "Replay", [screen] { screen->OnReplayButtonClicked(); });
    panel.SpriteButton(ui::TopRight(24, -62), "close", [screen] { screen->OnCancelButtonClicked(); });
    return screen;
}};
