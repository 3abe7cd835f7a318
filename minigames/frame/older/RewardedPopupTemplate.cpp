#include "foundation/ui/kit/Panel.h"
#include "minigames/frame/older/RewardedPopup.h"

namespace
{
const Template SmallCoin{"SmallCoin", [](SceneObject& parent) { return ui::Image(parent, ui::Centre(320, 320), "kit/coin"); }};

ui::Area Group(ui::Parent parent, const char* name)
{
    return ui::Area(ui::Box(parent, ui::Fill(), name));
}

void AddGoldBar(const ui::Area& screen, const Ref<RewardedPopup>& popup)
{
    const ui::Area bar(screen.Image(ui::Top(33, 470, 98), "hud/plate_bar"));
    popup->_goldBar = &bar.Object();
    const auto coins = bar.Add<FlyingIcons>();
    coins->Icon = SmallCoin;
    coins->Start = ui::Box(bar, ui::At(0, -900), "Start");
    coins->NumberText = bar.Label(ui::At(20, 5, 300, 98), TextStyle::Hud, "0", 66);
    coins->AmountText = bar.Label(ui::At(0, -340, 300, 90), TextStyle::Title, "", 64);
    coins->Target = bar.Image(ui::At(-201, 6, 112, 112), "coin")->Object().Rectangle();
    coins->Scatter = {50, 50};
    coins->GrownScale = 0.52f;
    coins->ArrivalScale = 0.35f;
    coins->StartDelay = 0.1f;
    coins->Overshoot = 1.70158f;
    coins->SendsInRealTime = true;
    coins->AmountRise = 150;
    coins->AmountRiseSeconds = 1;
    coins->AmountFadeDelay = 0.75f;
    coins->NumberPattern = "{0:N0}";
    coins->ArrivalSound = "ui_coin";
    popup->_coins = coins;
}

// More time: for an ad, or for gold.
void AddExtraTime(const ui::Panel& panel, const Ref<RewardedPopup>& popup)
{
    const auto onClick = [popup] { popup->OnRewardedButtonClicked(); };
    const ui::Place place = ui::Top(594, 748, 178);

    const auto video = panel.Button(place, "button_green", {"+60", "video"}, onClick);
    const auto clock = ui::Image(video->Label->Object().Parent(), ui::Centre(84, 84), "kit/icon_time");
    clock->KeepsAspect = true;
    popup->_middleButton = ui::RewardedAd(video);
    popup->_middleVideoGroup = &video->Object();
    popup->_extraSecondsTexts = {video->Label};

    const auto gold = panel.Button(place, "button_orange", {"100", "coin"}, onClick);
    popup->_middleGoldGroup = &gold->Object();
    popup->_middleGoldAmountText = gold->Label;
}

// Gold for an ad slides up from below.
void AddFreeGold(const ui::Area& screen, const Ref<RewardedPopup>& popup)
{
    const ui::Area bottom = screen.Box(ui::Bottom(-328, 1080, 328), "BottomPanel");
    bottom.Image(ui::Top(0, 1080, 480), "panel")->TakesTouches = true;
    popup->_bottomPanel = bottom.Object().Rectangle();
    const ui::Area offer = Group(bottom, "FreeGold");
    popup->_bottomVideoGroup = &offer.Object();
    offer.Image(ui::TopLeft(104, 50, 132, 132), "coin");
    popup->_bottomGoldAmountText = offer.Label(ui::TopLeft(256, 56, 260, 120), TextStyle::Number, "+10", 112);

    const ui::Area limit = offer.Box(ui::TopLeft(114, 212, 420, 60), "Limit");
    popup->_rewardedVideoLimit = limit.Add<RewardedVideoLimitUI>();
    popup->_rewardedVideoLimit->_contentRectTransform = limit.Object().Rectangle();
    limit.Image(ui::TopLeft(20, -8, 76, 76), "video")->KeepsAspect = true;
    popup->_rewardedVideoLimit->_remainingRewardedVideoLimitText =
        limit.Label(ui::TopLeft(192, 0, 160, 60), TextStyle::Small, "0", 56);

    const auto button = offer.Button(ui::TopLeft(560, 62, 464, 178), "button_green", {"Free", "video"},
                                     [popup] { popup->OnBotPanelClicked(); });
    popup->_bottomButton = ui::RewardedAd(button);
}
} // namespace

const Template RewardedPopupTemplate{"RewardedPopup", [](SceneObject& parent)
{
    const ui::Area screen = Group(parent, "RewardedPopup");
    const auto popup = screen.Add<RewardedPopup>();

    const ui::Panel panel(screen, ui::At(0, 70, 860, 1076));
    popup->_headerText = panel.Ribbon("Time is Up!");
    const ui::Area well(panel.Image(ui::Top(92), "results/well_failed"));
    popup->_timeOverGroups = {&well.Image(ui::Bottom(38), "results/clock_ringing")->Object()};
    popup->_cleanBoxGroups = {&well.Image(ui::Bottom(38), "results/box_full")->Object()};
    AddExtraTime(panel, popup);
    panel.Button(ui::Top(820, 748, 150), "button_purple", {"Retry", "sign_replay"}, [popup] { popup->OnRetryButtonClicked(); });

    popup->_closeButton = screen.SpriteButton(ui::TopRight(44, 42, 72, 72), "sign_close", [popup] { popup->OnCloseButtonClicked(); });
    AddGoldBar(screen, popup);
    AddFreeGold(screen, popup);

    // Of games that are no more.
    popup->_oneMoreChancePanel = &Group(screen, "OneMoreChance").Object();
    popup->_oneMoreChancePanel->SetActive(false);
    popup->_starGroup = &Group(screen, "Stars").Object();
    popup->_crownRushGroup = &Group(screen, "CrownRush").Object();
    return popup;
}};
