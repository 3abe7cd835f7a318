#pragma once
#include "foundation/ui/screens/Popup.h"
#include "foundation/ui/widgets/CountdownUI.h"
#include "minigames/frame/boards/BoardListUI.h"
#include "minigames/frame/boards/PodiumUI.h"

class AnalyticsController;
class LeaderboardController;
class SceneLoadingController;
class UserController;
class WeeklyMinigameLeaderboardController;

// The end of a game: where the player stands, this week and of all time. It shows the boards that are known
// and fills itself anew when others arrive. It never closes: the next game or the menu follows.
class MinigameResultPopup : public Popup
{
public:
    struct Tab
    {
        Ref<Button> button;
        Ref<SceneObject> panel;
        Ref<BoardListUI> list;
    };
    // Set by the template.
    Tab _weeklyTab;
    Tab _allTimeTab;
    Ref<PodiumUI> _allTimePodium;
    Ref<CountdownUI> _weeklyTournamentCountdown;
    Ref<Image> _newBestScoreBadgeImage; // large, in its flight
    Ref<Button> _homeButton;
    Ref<Button> _nextButton;

    void ArrangePopup(const PopupArgs& args) override;
    void OnWeeklyTabClicked() { ShowTab(true); }
    void OnAllTimeTabClicked() { ShowTab(false); }
    void OnHomeButtonClicked();
    void OnNextButtonClicked();

protected:
    void OnCreate() override;

private:
    void ShowTab(bool isWeekly);
    void OnGetMinigameLeaderboards();
    void DeleteBoardsOfEndedWeek();
    void ShowAllTimeBoard();
    void ShowWeeklyBoard();
    void Celebrate();
    void StartNewBestScoreSequence();
    void SetButtonsInteractableStatus(bool status);
    void Leave();

    Ref<UserController> _userController;
    Ref<AnalyticsController> _analyticsController;
    Ref<SceneLoadingController> _sceneLoadingController;
    Ref<LeaderboardController> _leaderboardController;
    Ref<WeeklyMinigameLeaderboardController> _weeklyMinigameLeaderboardController;

    MinigameTypes _minigameType{};
    bool _isWeeklyHighscorePassed = false;
    bool _isAllTimeHighscorePassed = false;
    bool _isWeeklyTabActive = true;
    bool _isLeaving = false;
    BoardRows _previousWeeklyRows; // as the player last saw them
    TweenSlot _newBestScoreSequence{this};
};

extern const Template MinigameResultPopupTemplate;
