#include "menu/pages/LeaderboardMenuPage.h"

#include "menu/strip/PageGround.h"

const Template LeaderboardMenuPageTemplate{"LeaderboardMenuPage", [](SceneObject& parent)
{
    const ui::Area screen(ui::Box(parent, ui::Fill(), "LeaderboardMenuPage"));
    const auto page = AddMenuPage<LeaderboardMenuPage>(screen.Object(), MenuPages::LeaderboardMenu);
    ui::PageGround(screen, "menu/ground_ranks");
    screen.Image(ui::At(0, 150), "trophy")->SetOwnSize(2.4f);
    screen.Label(ui::At(0, -90), TextStyle::Title, "Coming soon!", 90);
    screen.Label(ui::At(0, -200), TextStyle::Title, "Keep your best scores warm.", 54);
    return page;
}};
