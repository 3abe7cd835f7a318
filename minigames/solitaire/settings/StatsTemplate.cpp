#include "foundation/ui/kit/Panel.h"
#include "minigames/solitaire/look/TablePicture.h"
#include "minigames/solitaire/screens/ScreenParts.h"
#include "minigames/solitaire/settings/MinigameSolitaireStatsUI.h"

namespace
{
// From the panel's middle.
constexpr float ScoreColumn = -28;
constexpr float MovesColumn = 150;
constexpr float TimeColumn = 328;

void AddColumnHead(const ui::Panel& panel, float column, const std::string& icon, const std::string& name)
{
    const auto head = panel.Box(ui::At(column, 486, 178, 130), name);
    head.Image(ui::Top(0, 68, 68), icon);
    head.Label(ui::Bottom(9), TextStyle::Body, name, 40);
}

MinigameSolitaireStatsUI::Row AddRow(const ui::Panel& panel, int row, GameStatsInfoTypes period,
                                     const std::string& name)
{
    const bool isAllTime = period == GameStatsInfoTypes::AllTime;
    const ui::Area well(panel.Image(ui::Top(228 + 138 * static_cast<float>(row), 864, 124),
                                    isAllTime ? solitaire::ScreenPicture("panel_inset_gold") : "panel_inset"));
    const auto strip = well.Box(ui::Fill({0, 6, 0, 0})); // below the shade of the upper edge
    strip.Label(ui::Left(36), TextStyle::Body, name);
    const auto value = [&](float column) { return strip.Label(ui::At(column, 0, 178, 80), TextStyle::Number, "", 58); };
    return {period, value(ScoreColumn), value(MovesColumn), value(TimeColumn)};
}
} // namespace

const Template MinigameSolitaireStatsTemplate{"MinigameSolitaireStats", [](SceneObject& parent)
{
    const auto screen = ui::Box(parent, ui::Fill(), "Stats")->Object().Add<MinigameSolitaireStatsUI>();
    // It hides the settings below it, whose cover stays in sight.
    ui::Block(screen, ui::Fill(), Color::Clear())->TakesTouches = true;

    const ui::Panel panel(screen, ui::At(0, -48, 960, 1296));
    panel.Ribbon("My stats")->Object().Parent()->Rectangle()->SetSize({620, 136});
    panel.CloseButton([screen] { screen->OnCloseButtonClicked(); });

    panel.Label(ui::TopLeft(84, 166), TextStyle::Body, "Best", 40);
    AddColumnHead(panel, ScoreColumn, solitaire::TablePicture("icon_score"), "Score");
    AddColumnHead(panel, MovesColumn, solitaire::TablePicture("icon_moves"), "Moves");
    AddColumnHead(panel, TimeColumn, "icon_time", "Time");
    screen->_rows = {AddRow(panel, 0, GameStatsInfoTypes::Daily, "Today"),
                     AddRow(panel, 1, GameStatsInfoTypes::Weekly, "This week"),
                     AddRow(panel, 2, GameStatsInfoTypes::Monthly, "This month"),
                     AddRow(panel, 3, GameStatsInfoTypes::Yearly, "This year"),
                     AddRow(panel, 4, GameStatsInfoTypes::AllTime, "All time")};

    panel.Button(ui::Top(938, 864, 147), "button_green", "Done", [screen] { screen->OnDoneButtonClicked(); });
    panel.Button(ui::Top(1142, 300, 87), "button_red", "Reset data", [screen] { screen->OnResetDataButtonClicked(); });
    return screen;
}};
