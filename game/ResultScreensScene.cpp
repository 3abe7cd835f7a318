// For people who develop and test: ends games of Zuz Ariro with chosen points or ranks, gives prizes of last
// week's tournament, and shows where that leads.
#include "app/loading/SceneLoadingController.h"
#include "backend/account/UserController.h"
#include "engine/core/Format.h"
#include "engine/scene/Scenes.h"
#include "foundation/registry/ControllerManager.h"
#include "foundation/registry/GameConstants.h"
#include "foundation/ui/screens/PopupController.h"
#include "game/ScreenButtons.h"
#include "minigames/frame/boards/MinigameResultPopup.h"
#include "minigames/frame/leaderboards/LeaderboardController.h"
#include "minigames/frame/results/MinigameResultPopupArgs.h"
#include "minigames/frame/scene/MinigameBooking.h"
#include "pets/generator/PetGeneratorController.h"

namespace
{
// The booking, the results, the boards and the prizes all use this game. The analytics name in the
// scene is a separate text and has to be changed along with it.
constexpr MinigameTypes Game = MinigameTypes::ZuzAriro;

void ShowResult(MinigameResultPopupArgs args, const Template& popup)
{
    args.MinigameType = Game;
    PopupController& popups = *ControllerManager::Instance->PopupController;
    // The popup controller holds one result template, so the wanted version is swapped in for the
    // call and the usual one put back afterwards. This relies on the template being read before
    // the call returns.
    const Template usual = std::exchange(popups._minigameResultPopup, popup);
    popups.ShowMinigameResultPopup(std::move(args));
    popups._minigameResultPopup = usual;
}

// The game counts as ended, with all that follows from it.
void EndGame(const Ref<MinigameBooking>& booking, int points, const Template& popup)
{
    // The points have to be added before the all-time flag is read and the end is booked. That
    // flag comes from the scores, the weekly one from what BookEnd returns.
    GameScores scores = booking->BeginScores();
    scores.Increase(points);
    MinigameResultPopupArgs args;
    args.IsAllTimeHighscorePassed = scores.allTime.isBestPassed;
    args.IsWeeklyHighscorePassed = booking->BookEnd(scores, 60);
    ShowResult(std::move(args), popup);
}

// Thirty players, with the one who plays at a chosen rank.
template <class Board, class Row>
Board BoardWithMeAt(int myRank, std::vector<Row> Board::*rows)
{
    // The pointer to member names the list to fill, so one function serves both kinds of board
    // although their lists are called differently.
    const auto& controllers = *ControllerManager::Instance;
    Board board;
    board.minigameType = Game;
    for (int rank = 1; rank <= 30; ++rank)
    {
        Row row;
        // The player's own id goes into the row at myRank alone.
        row.userId = rank == myRank ? controllers.UserController->GetUserId() : "";
        row.nickname = "Player " + std::to_string(rank);
        row.petJson = ToJson(*controllers.PetGeneratorController->GenerateDefaultRandomPet());
        row.rank = rank;
        // Scores fall with the rank, from 3000 at rank 1 to 100 at rank 30, so their order agrees
        // with the ranks.
        row.score = (31 - rank) * 100;
        (board.*rows).push_back(row);
    }
    return board;
}
WeeklyMinigameLeaderboardDTO WeekWithMeAt(int rank)
{
    return BoardWithMeAt(rank, &WeeklyMinigameLeaderboardDTO::weeklyMinigameLeaderboardDataArr);
}
AllTimeMinigameLeaderboardDTO AllTimeWithMeAt(int rank)
{
    return BoardWithMeAt(rank, &AllTimeMinigameLeaderboardDTO::leaderboardDataArr);
}

// As if the server had sent new boards soon after the game.
void ShowNewRank(const Ref<MinigameBooking>& booking, int before, int now, const Template& popup)
{
    const auto& controllers = *ControllerManager::Instance;
    const Ref<LeaderboardController> boards = controllers.LeaderboardController;
    // The boards from before go in as the previous ones and the current ones are deleted, so that
    // the popup opens while the new rank is still to come.
    boards->AddToPreviousWeeklyMinigameLeaderboardDict(WeekWithMeAt(before));
    boards->AddToPreviousAllTimeMinigameLeaderboardDict(AllTimeWithMeAt(before));
    boards->DeleteWeeklyMinigameLeaderboardIfExist(Game);
    boards->DeleteAllTimeMinigameLeaderboardIfExist(Game);
    // The same formula as in BoardWithMeAt, so the high score matches the player's row on the new
    // boards: a move from 25 to 12 sets 1900, where the earlier row had 600.
    controllers.UserController->SetWeeklyMinigameLeaderboardHighScore(Game, (31 - now) * 100);
    controllers.UserController->SetAllTimeMinigameLeaderboardHighScore(Game, (31 - now) * 100);

    MinigameResultPopupArgs args;
    args.IsWeeklyHighscorePassed = args.IsAllTimeHighscorePassed = true;
    ShowResult(std::move(args), popup);
    // The delay belongs to the booking component. The callback holds copies of the boards
    // reference and the rank, as this function has long returned by then.
    booking->After(1, [boards, now]
    {
        boards->AddToWeeklyMinigameLeaderboardDict(WeekWithMeAt(now));
        boards->AddToAllTimeMinigameLeaderboardDict(AllTimeWithMeAt(now));
        // Raised after both boards are stored, so listeners can find either of them.
        boards->OnGetMinigameLeaderboards.Raise();
    });
}

// The stand-in server numbers its weeks at the end of their names.
std::string LastWeek(const UserController& user)
{
    const auto& week = user.GetWeeklyMinigameLeaderboardData();
    const std::string id = week ? week->leaderboardBaseId : "0";
    // The position after the last character that is not a digit, where the number begins:
    // "week-12" gives 5 and then "week-11". In a name made of digits alone nothing is found, and
    // adding 1 wraps round to 0, so the whole name is the number.
    const size_t number = id.find_last_not_of("0123456789") + 1;
    return id.substr(0, number) + std::to_string(std::atoi(id.c_str() + number) - 1);
}

// The highest prize is the winner's.
void GivePrizes(const std::vector<int>& crystals)
{
    const auto& controllers = *ControllerManager::Instance;
    UserController& user = *controllers.UserController;
    std::vector<WeeklyMinigameLeaderboardRewardDTO> prizes;
    // Rank and score follow from the amount: 50000 gives rank 2 and score 5000, and an amount
    // other than the two named ones, such as 25000, gives rank 3.
    for (int amount : crystals)
        prizes.push_back({.rewardId = "prize-" + std::to_string(amount),
                          .leaderboardBaseId = LastWeek(user),
                          .rank = amount == 100000 ? 1 : amount == 50000 ? 2 : 3,
                          .score = amount / 10,
                          .minigameType = Game,
                          .reward = {amount}});
    // Prizes and tutorial flag are set before the menu is opened, so both are in place when it
    // loads.
    user.SetWeeklyMinigameLeaderboardRewards(std::move(prizes));
    user.SetIsGamesTutorialCompleted(true);
    controllers.SceneLoadingController->OpenScene(GameConstants::TOKEN_SCENE_NAME_MENU, true);
}

const SceneDefinition ResultScreensScene{"ResultScreensScene", [](SceneObject& scene)
{
    // One booking serves all buttons of the scene; its game has to be set before a button books a
    // result.
    const auto booking = scene.AddChild("Booking").Add<MinigameBooking>();
    booking->MinigameType = Game;
    booking->AnalyticsName = "zuz_ariro";
    const ui::Area list = ui::ScreenButtonsList(scene);
    const std::pair<std::string, Template> versions[] = {{"", MinigameResultPopupTemplate},
                                                         {", second version", MinigameResultPopupABTemplate}};
    // Each version of the popup gets its own row of points and its own row of ranks, with the
    // version added to the titles.
    for (const auto& [version, popup] : versions)
    {
        std::vector<ui::ScreenButton> points, ranks;
        // The callbacks copy the score, the popup and the booking, because the array and the loop
        // variables are gone when a button is pressed.
        for (const int score : {1000, 2500, 5000, 20000})
            points.push_back({std::to_string(score), [=] { EndGame(booking, score, popup); }});
        // Each pair is the rank before and the rank after the game.
        for (const auto& [before, now] : {std::pair{25, 12}, {20, 11}, {20, 2}})
            ranks.push_back({Format("{0} to {1}", before, now), [=] { ShowNewRank(booking, before, now, popup); }});
        ui::ScreenButtonsRow(list, "Points" + version, points);
        ui::ScreenButtonsRow(list, "Rank" + version, ranks);
    }
    ui::ScreenButtonsRow(list, "Prizes",
                         {{"100 K", [] { GivePrizes({100000}); }}, {"50 K, 25 K", [] { GivePrizes({50000, 25000}); }}});
}};
} // namespace
