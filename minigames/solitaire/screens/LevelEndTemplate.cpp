#include "foundation/ui/kit/Panel.h"
#include "minigames/solitaire/look/TablePicture.h"
#include "minigames/solitaire/screens/MinigameSolitaireLevelEndUI.h"
#include "minigames/solitaire/screens/ScreenParts.h"
#include "minigames/solitaire/screens/WinCheer.h"

using solitaire::TablePicture;

namespace
{
struct Result
{
    Ref<Text> Current;
    Ref<Text> Best;
};

// Elements side by side, as wide as they are together.
ui::Area AddRow(const ui::Area& parent, ui::Place place, const std::string& ground, float spacing, float padding = 0)
{
    const auto row = ground.empty() ? parent.Box(place) : ui::Area(parent.Image(place, ground));
    const auto layout = row.Add<HorizontalLayout>();
    layout->Spacing.x = spacing;
    layout->Padding = {padding, 0, padding, 0};
    return row;
}

Ref<Text> AddWord(const ui::Area& row, const std::string& text, float size)
{
    const auto label = row.Label(ui::Centre(), TextStyle::Body, text, size);
    label->IsWrapped = false;
    label->Object().Add<TextFit>();
    return label;
}

Result AddResult(const ui::Area& well, const std::string& icon, const std::string& name, float size,
                 float middleFromTop)
{
    const auto title = AddRow(well, ui::Top(22, 100, 56), "", 14);
    title.Image(ui::Centre(50, 50), icon);
    AddWord(title, name, 44);

    const auto best = AddRow(well, ui::Bottom(21, 100, 58), solitaire::ScreenPicture("plate_best"), 9, 20);
    best.Image(ui::Centre(40, 43.5f), "trophy");
    AddWord(best, "Best", 38);

    Result result;
    result.Best = AddWord(best, "", 38);
    result.Current = well.Label(ui::Top(middleFromTop - size / 2, 350, size), TextStyle::Number, "", size);
    return result;
}
} // namespace

const Template MinigameSolitaireLevelEndTemplate{"MinigameSolitaireLevelEnd", [](SceneObject& parent)
{
    const auto screen = ui::Box(parent, ui::Fill(), "LevelEnd")->Object().Add<MinigameSolitaireLevelEndUI>();
    solitaire::AddCover(screen, [screen] { screen->OnEmptyBackgroundClicked(); });

    const auto frame = ui::Box(screen, ui::At(0, -193, 860, 1146), "Frame");
    screen->_popupBorderRectTransform = frame;
    AddWinCheer(frame);

    const ui::Panel panel(frame, ui::Fill());
    panel.Ribbon("You won!");
    panel.CloseButton([screen] { screen->OnCancelButtonClicked(); });

    const Result score =
        AddResult(panel.Inset(ui::Top(112, 748, 292)), TablePicture("icon_score"), "Score", 134, 144);
    const Result time = AddResult(panel.Inset(ui::TopLeft(56, 430, 361, 256)), "icon_time", "Time", 84, 126);
    const Result moves =
        AddResult(panel.Inset(ui::TopRight(56, 430, 361, 256)), TablePicture("icon_moves"), "Moves", 84, 126);
    screen->_currentScoreText = score.Current;
    screen->_bestScoreText = score.Best;
    screen->_currentTimeText = time.Current;
    screen->_bestTimeText = time.Best;
    screen->_currentMoveCountText = moves.Current;
    screen->_bestMoveCountText = moves.Best;

    panel.Button(ui::Top(716, 748, 147), "button_green", {"New game", TablePicture("icon_new")},
                 [screen] { screen->OnNewGameButtonClicked(); });
    panel.Button(ui::Top(912, 748, 147), "button_purple", {"Replay", "sign_replay"},
                 [screen] { screen->OnReplayButtonClicked(); });
    return screen;
}};
