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

MinigameResultPopup::Tab AddTab(const ui::Area& popup, float left, const char* name, Callback<> onClick)
{
    MinigameResultPopup::Tab tab;
    tab.button = ui::Button(popup, InPopup(left, -764, 474, 134), "kit/tab", std::move(onClick));
    const ui::Area face(tab.button->Face);
    tab.button->Label = face.Label(ui::At(0, 2, 430, 100), TextStyle::Title, name, 72);
    return tab;
}

Ref<SceneObject> AddPanel(const ui::Area& popup, const char* name)
{
    return &popup.Box(InPopup(60, -636, PanelSize.x, PanelSize.y), name).Object();
}

Ref<CountdownUI> AddCountdown(const ui::Area& popup, const ui::Area& panel)
{
    const ui::Area plate = panel.Inset(ui::Top(46, 330, 76));
    plate.Image(ui::Left(34, 54, 54), "boards/icon_time");
    const auto countdown = popup.Add<CountdownUI>();
    countdown->CountsDays = true;
    countdown->_texts = {plate.Label(ui::At(32, 2, 230, 70), TextStyle::Heading, "", 50)};
    return countdown;
}
} // namespace

const Template MinigameResultPopupTemplate{"MinigameResultPopup", [](SceneObject& parent)
{
    const ui::Area screen(ui::Box(parent, ui::Centre(PopupSize.x, PopupSize.y), "MinigameResultPopup"));
    const auto popup = screen.Add<MinigameResultPopup>();
    popup->_weeklyTab = AddTab(screen, 60, "Weekly", [popup] { popup->OnWeeklyTabClicked(); });
    popup->_allTimeTab = AddTab(screen, 546, "All-Time", [popup] { popup->OnAllTimeTabClicked(); });
    screen.Image(InPopup(60, -636, PanelSize.x, PanelSize.y), "boards/result_panel");
    ui::Block(screen, InPopup(60, -636, PanelSize.x, 12), Palette::Blue);
    ui::Block(screen, InPopup(60, -624, PanelSize.x, 6), Color::FromHex(0x2F74C0));

    popup->_weeklyTab.panel = AddPanel(screen, "Weekly");
    const ui::Area weekly(popup->_weeklyTab.panel);
    popup->_weeklyTab.list = ui::BoardList(weekly, ui::Fill({0, 118, 0, 28}));
    popup->_weeklyTournamentCountdown = AddCountdown(screen, weekly);

    popup->_allTimeTab.panel = AddPanel(screen, "AllTime");
    const ui::Area allTime(popup->_allTimeTab.panel);
    popup->_allTimeTab.list = ui::BoardList(allTime, ui::Fill({0, 636, 0, 28}));
    popup->_allTimePodium = ui::Podium(allTime, ui::Top(42, 864, 592));

    const auto onHome = [popup] { popup->OnHomeButtonClicked(); };
    popup->_homeButton = screen.Button(InPopup(60, 680, 300, 178), "button_blue", {"", "sign_home"}, onHome);
    const auto onNext = [popup] { popup->OnNextButtonClicked(); };
    popup->_nextButton = screen.Button(InPopup(384, 680, 636, 178), "button_green", "Next", onNext);
    popup->_newBestScoreBadgeImage = screen.Image(ui::Centre(420, 446), "boards/badge_best");
    popup->_newBestScoreBadgeImage->Object().SetActive(false);
    return popup;
}};
