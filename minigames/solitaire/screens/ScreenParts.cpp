#include "minigames/solitaire/screens/ScreenParts.h"

#include "foundation/ui/kit/Panel.h"

void solitaire::AddCover(ui::Parent screen, Callback<> onClick)
{
    const auto cover = ui::Cover(screen);
    // Beyond the safe area, also while the screen opens a little smaller.
    ui::Fill(-300).ApplyTo(*cover->Object().Rectangle(), {});
    if (onClick)
        cover->Object().Add<Button>()->Clicked().Subscribe(std::move(onClick));
}

std::string solitaire::ScreenPicture(const std::string& name)
{
    return "MinigameSolitaire/Screens/" + name;
}
