#pragma once
#include "foundation/ui/screens/Popup.h"
#include "foundation/ui/widgets/CountdownUI.h"
#include "minigames/frame/boards/NewBestBadgeUI.h"
#include "minigames/frame/boards/ResultBoardUI.h"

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
    // Set by the template.
    Ref<ResultBoardUI> _weeklyBoard;
    Ref<ResultBoardUI> _allTimeBoard;
    Ref<CountdownUI> _weeklyTournamentCountdown;
    Ref<SceneObject> _countdownPlate;
    Ref<NewBestBadgeUI> _newBestBadge;
    Ref<Button> _homeButton;
    Ref<Button> _nextButton;

    void ArrangePopup(const PopupArgs& args) override;
    void OnWeeklyTabClicked() { SwitchTab(true); }
    void OnAllTimeTabClicked() { SwitchTab(false); }
    void OnHomeButtonClicked();
    void OnNextButtonClicked();

protected:
    void OnCreate() override;

    // In these the second version differs.
    bool OpensOnWeeklyTab = true;
    bool CelebratesWithoutWeek = false;

private:
    void SwitchTab(bool isWeekly);
    void ShowTab(bool isWeekly);
    void ArrangeCountdown();
    Ref<ResultBoardUI> ActiveBoard() const { return _isWeeklyTabActive ? _weeklyBoard : _allTimeBoard; }
    void OnGetMinigameLeaderboards();
    void ShowBoards();
    void ForgetFormerWeek(const std::string& week);
    void DeleteBoardsOfEndedWeek();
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
    bool _isClimbing = false;
    bool _isLeaving = false;
    // As the player saw them after the last game.
    std::optional<WeeklyMinigameLeaderboardDTO> _previousWeeklyMinigameLeaderboard;
    std::optional<AllTimeMinigameLeaderboardDTO> _previousAllTimeMinigameLeaderboard;
};

// A second version: it opens on the board of all time, and the player climbs on either board. No game shows it.
class MinigameResultPopupAB : public MinigameResultPopup
{
public:
    MinigameResultPopupAB()
    {
        OpensOnWeeklyTab = false;
        CelebratesWithoutWeek = true;
    }
};

extern const Template MinigameResultPopupTemplate;
extern const Template MinigameResultPopupABTemplate;
