#include "foundation/ui/kit/Palette.h"
#include "minigames/frame/boards/MinigameResultPopup.h"

namespace
{
constexpr Vector2 PopupSize{1080, 1650};
constexpr Vector2 PanelSize{960, 1280};

// The left edge counts from that of the popup, the upper edge from its middle down.
ui::Place InPopup(float left, float top, float width, float height)
{
    return ui::At(left + (width - PopupSize.x) / 2, -top - height / 2, width, height);
}

Ref<ResultBoardUI> AddTab(const ui::Area& popup, const char* name, float left, Callback<> onClick)
{
    const auto button = ui::Button(popup, InPopup(left, -764, 474, 134), "kit/tab", std::move(onClick));
    button->Label = ui::Area(button->Face).Label(ui::At(0, 2, 430, 100), TextStyle::Title, name, 72);
    const auto board = button->Object().Add<ResultBoardUI>();
    board->_tabButton = button;
    return board;
}

// The list begins so far below the panel's upper edge.
ui::Area AddPanel(const ui::Area& popup, ResultBoardUI& board, const char* name, float listTop)
{
    const ui::Area panel = popup.Box(InPopup(60, -636, PanelSize.x, PanelSize.y), name);
    board._panel = &panel.Object();
    board._list = ui::BoardList(panel, ui::Fill({0, listTop, 0, 28}));
    return panel;
}

void AddCountdown(MinigameResultPopup& popup, const ui::Area& panel)
{
    const ui::Area plate = panel.Inset(ui::Top(46, 330, 76));
    plate.Image(ui::Left(34, 54, 54), "icon_time");
    const auto countdown = popup.Object().Add<CountdownUI>();
    countdown->CountsDays = true;
    countdown->_texts = {plate.Label(ui::At(32, 2, 230, 70), TextStyle::Heading, "", 50)};
    popup._countdownPlate = &plate.Object();
    popup._weeklyTournamentCountdown = countdown;
}

template <class Version>
Ref<MinigameResultPopup> BuildResultPopup(SceneObject& parent)
{
    const ui::Area screen(ui::Box(parent, ui::Centre(PopupSize.x, PopupSize.y), "MinigameResultPopup"));
    const Ref<MinigameResultPopup> popup = screen.Add<Version>();
    popup->_weeklyBoard = AddTab(screen, "Weekly", 60, [popup] { popup->OnWeeklyTabClicked(); });
    popup->_allTimeBoard = AddTab(screen, "All-Time", 546, [popup] { popup->OnAllTimeTabClicked(); });
    screen.Image(InPopup(60, -636, PanelSize.x, PanelSize.y), "boards/result_panel");
    ui::Block(screen, InPopup(60, -636, PanelSize.x, 12), Palette::Blue);
    ui::Block(screen, InPopup(60, -624, PanelSize.x, 6), Color::FromHex(0x2F74C0));

    const ui::Area weekly = AddPanel(screen, *popup->_weeklyBoard, "Weekly", 118);
    AddCountdown(*popup, weekly);
    const ui::Area allTime = AddPanel(screen, *popup->_allTimeBoard, "AllTime", 636);
    popup->_allTimeBoard->_podium = ui::Podium(allTime, ui::Top(42, 864, 592));

    const auto onHome = [popup] { popup->OnHomeButtonClicked(); };
    popup->_homeButton = screen.Button(InPopup(60, 680, 300, 178), "button_blue", {"", "sign_home"}, onHome);
    const auto onNext = [popup] { popup->OnNextButtonClicked(); };
    popup->_nextButton = screen.Button(InPopup(384, 680, 636, 178), "button_green", "Next", onNext);
    popup->_newBestBadge = ui::NewBestBadge(screen);
    return popup;
}
} // namespace

const Template MinigameResultPopupTemplate{"MinigameResultPopup", [](SceneObject& parent)
{
    const auto popup = BuildResultPopup<MinigameResultPopup>(parent);
    popup->_allTimeBoard->ShowsClimbs = false;
    return popup;
}};
const Template MinigameResultPopupABTemplate{"MinigameResultPopupAB", &BuildResultPopup<MinigameResultPopupAB>};
