/*
 * Shows one weekly prize at a time: the game's name and icon, the crystals won, the podium and a
 * claim button. The arguments are copied into fields first, because the methods that fill the
 * popup read them from there. The podium starts with a preloader and the player's own rank and
 * score, and gets its rows once a board of the same week is there, at once or after a later
 * answer. A click claims the prize and closes the popup.
 */
#include "minigames/frame/boards/WeeklyMinigameTournamentRewardPopup.h"

#include <map>

#include "backend/account/UserController.h"
#include "engine/core/Format.h"
#include "foundation/device/AudioController.h"
#include "foundation/registry/ControllerManager.h"
#include "foundation/ui/kit/Panel.h"
#include "minigames/frame/catalogue/MinigameInfoController.h"
#include "minigames/frame/leaderboards/WeeklyMinigameLeaderboardController.h"
#include "minigames/frame/leaderboards/WeeklyPrizePopupArgs.h"

// The order matters: the filling methods need `_reward`, and the board needs both controllers and
// a podium that is already in its loading state.
void WeeklyMinigameTournamentRewardPopup::ArrangePopup(const PopupArgs& args)
{
    const auto& prize = args.As<WeeklyMinigameTournamentRewardPopupArgs>();
    _reward = prize.Reward;
    _onClaimReward = prize.OnClaimReward;
    _onClose = prize.OnPopupClose;

    const auto& controllers = *ControllerManager::Instance;
    _userController = controllers.UserController;
    InitializeMinigameInfo();
    InitializeRewardInfo();

    _weeklyMinigameLeaderboardController = controllers.WeeklyMinigameLeaderboardController;
    _weeklyMinigameLeaderboardController->OnGetMinigameLeaderboards.Subscribe(
        this, &WeeklyMinigameTournamentRewardPopup::InitializeWeeklyMinigameLeaderboard);
    _podium->ShowPreloader();
    _podium->ShowPlayerWhileLoading(_reward.rank, _reward.score);
    // The board may have come before this popup subscribed, so it is looked up once directly. If
    // it isn't there, the preloader stays until the event brings it.
    InitializeWeeklyMinigameLeaderboard();
    SafeInvoke(prize.OnPopupOpen);
}

void WeeklyMinigameTournamentRewardPopup::InitializeMinigameInfo()
{
    const MinigameInfoController& games = *ControllerManager::Instance->MinigameInfoController;
    _minigameNameText->SetText(games.GetAppropriateMinigameName(_reward.minigameType));
    _minigameIconImage->SetSprite(
        games.GetAppropriateMinigameIcon(_reward.minigameType, MinigameIconResolutions::Res172x172));
}

// The amount picks the picture and is shown in thousands: 25'000 gives "system/crystals_3" and 25
// with a small K. An amount that isn't in the map leaves the template's picture and empty text as
// they are.
void WeeklyMinigameTournamentRewardPopup::InitializeRewardInfo()
{
    const std::map<int, const char*> pictures{
        {25'000, "system/crystals_3"}, {50'000, "system/crystals_4"}, {100'000, "system/crystals_5"}};
    const auto picture = pictures.find(_reward.reward.coinAmount);
    if (picture == pictures.end())
        return;
    _earnedRewardImage->SetSprite(picture->second);
    _prizeAmountText->SetText(Format("{0}<size=42%>K</size>", _reward.reward.coinAmount / 1000));
}

// Runs once on opening and again on each OnGetMinigameLeaderboards, so it must bear being called
// without a board and more than once.
void WeeklyMinigameTournamentRewardPopup::InitializeWeeklyMinigameLeaderboard()
{
    const auto* board =
        _weeklyMinigameLeaderboardController->GetWeeklyMinigameWinningLeaderboardIfExist(_reward.minigameType);
    // A late answer may tell of another week.
    if (!board || board->leaderboardBaseId != _reward.leaderboardBaseId)
        return;
    BoardRows rows = RowsOf(*board, *_userController);
    for (BoardRow& row : rows)
        if (row.isMine && !_userController->IsNicknameSet())
            ShowPetOfToday(row);
    // The rows hold their own names and pets, so they don't depend on the board, which may be
    // deleted just below.
    _podium->ShowRows(rows);
    // Then it is too old for this prize: the next one asks again.
    if (!MyRowOn(rows))
        _weeklyMinigameLeaderboardController->DeleteWeeklyMinigameWinningLeaderboardIfExist(_reward.minigameType);
}

// A player without a name is known by the pet, which may have a new name by now, or be gone.
void WeeklyMinigameTournamentRewardPopup::ShowPetOfToday(BoardRow& mine) const
{
    // The id is read from the pet on the board before that pet is replaced. It is there to read,
    // since RowsOf leaves out rows without a readable pet.
    mine.pet = _userController->GetPetByPetIdFromPetInventory(mine.pet->petId);
    mine.name = mine.pet ? mine.pet->name : "";
}

void WeeklyMinigameTournamentRewardPopup::OnGetRewardButtonClicked()
{
    // Disabled before anything else, so that a second click can't claim the same prize while the
    // popup closes.
    _getRewardButton->SetInteractable(false);
    ControllerManager::Instance->AudioController->PlaySoundOneShot("ui_reward");
    // Comes before the count below, so that a prize which this callback takes off the list is no
    // longer counted when isLast is decided.
    SafeInvoke(_onClaimReward, _reward);
    // The backdrop stays for the next prize.
    const bool isLast = _weeklyMinigameLeaderboardController->GetClaimableWeeklyMinigameLeaderboardRewardsCount() == 0;
    ClosePopup(isLast, _onClose);
}

// Builds the panel and sets the references that ArrangePopup relies on. The texts start empty and
// are filled from the prize.
const Template WeeklyMinigameTournamentRewardPopupTemplate{"WeeklyMinigameTournamentRewardPopup", [](SceneObject& parent)
{
    const ui::Panel panel(parent, ui::At(0, -50, 920, 1220));
    const auto popup = panel.Add<WeeklyMinigameTournamentRewardPopup>();
    popup->_minigameIconImage = panel.Image(ui::At(0, 746, 196, 196), "kit/trophy");
    popup->_minigameNameText = panel.Ribbon("");

    panel.Image(ui::At(-150, 382, 460, 460), "effects/fx_glow")->SetColor(Color::FromHex(0xBDF3F8, 0.9f));
    popup->_earnedRewardImage = panel.Image(ui::At(-160, 382, 300, 230), "system/crystals_3");
    popup->_earnedRewardImage->KeepsAspect = true;
    popup->_prizeAmountText = panel.Label(ui::At(200, 382, 400, 240), TextStyle::Number, "", 190);

    popup->_podium = ui::Podium(panel, ui::Top(376, 864, 592));
    popup->_getRewardButton =
        panel.Button(ui::Bottom(46, 864, 178), "button_green", "Claim", [popup] { popup->OnGetRewardButtonClicked(); });
    return popup;
}};
