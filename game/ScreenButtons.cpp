/*
 * Lays out a screen for trying things out: one function builds camera, canvas and list, and the
 * other adds titled rows of equal buttons to the area the first returns.
 */
#include "game/ScreenButtons.h"

#include "foundation/ui/kit/Palette.h"

ui::Area ui::ScreenButtonsList(SceneObject& scene)
{
    const auto camera = scene.AddChild("Camera").Add<Camera>();
    camera->Background = Palette::Night;
    const Area screen(Canvas(scene, "Canvas", camera));
    return Area(List(screen, Fill({0, 80, 0, 0}), 20, {40})->Content);
}

void ui::ScreenButtonsRow(const Area& list, const std::string& title, const std::vector<ScreenButton>& buttons)
{
    const Area row = list.Box(Centre(1000, 190), title);
    row.Label(Top(0, 960, 60), TextStyle::Hud, title, 46);
    // Each button gets an equal share of the row: four in a row 1000 wide get 250 each, starting
    // at 5, 255, 505 and 755 and 240 wide, which leaves gaps of 10.
    const float width = row.Object().Rectangle()->Size().x / buttons.size();
    for (std::size_t i = 0; i < buttons.size(); ++i)
    {
        const auto place = BottomLeft(width * i + 5, 20, width - 10, 96);
        row.Button(place, "button_blue", buttons[i].first, buttons[i].second)->Label->Size = 40;
    }
}
