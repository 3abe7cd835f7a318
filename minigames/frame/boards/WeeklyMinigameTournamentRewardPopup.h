/*
 * Declares the popup and the template that builds it. The template sets the public references,
 * then ArrangePopup fills the private fields from the arguments.
 */
#pragma once
#include "backend/records/Leaderboards.h"
#include "foundation/ui/screens/Popup.h"
#include "minigames/frame/boards/PodiumUI.h"

class UserController;
class WeeklyMinigameLeaderboardController;

// A prize of last week's tournament, with the game's three winners. It stays until it is claimed.
class WeeklyMinigameTournamentRewardPopup : public Popup
{
public:
    // Set by the template.
    Ref<Image> _minigameIconImage;
    Ref<Image> _earnedRewardImage;
    Ref<Text> _minigameNameText;
    Ref<Text> _prizeAmountText;
    Ref<PodiumUI> _podium;
    Ref<Button> _getRewardButton;

    void ArrangePopup(const PopupArgs& args) override;
    void OnGetRewardButtonClicked();

private:
    void InitializeMinigameInfo();
    void InitializeRewardInfo();
    void InitializeWeeklyMinigameLeaderboard();
    void ShowPetOfToday(BoardRow& mine) const;

    Ref<UserController> _userController;
    Ref<WeeklyMinigameLeaderboardController> _weeklyMinigameLeaderboardController;
    // A copy, so it outlasts the arguments; its game type and leaderboardBaseId decide which board
    // fits.
    WeeklyMinigameLeaderboardRewardDTO _reward;
    // Called with `_reward` when the button is clicked.
    Callback<const WeeklyMinigameLeaderboardRewardDTO&> _onClaimReward;
    // Not called here but handed to ClosePopup.
    Callback<> _onClose;
};

extern const Template WeeklyMinigameTournamentRewardPopupTemplate;
