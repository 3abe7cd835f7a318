#include "backend/records/User.h"

User::User(const std::string& firstOpenVersion, int firstOpenTimestamp)
    : FirstOpenVersion(firstOpenVersion), FirstOpenTimestamp(firstOpenTimestamp)
{
    ShowEggExclamationMarkMinCrystalAmount = 1000;
    ShouldCreateDefaultPet = true;
    ShouldSeeGamesTutorial = true;
    IsServerFirstSyncCompleted = true;
    IsVibrationActive = true;
    IsFreeBronzeEggClaimable = true;
    DailyGiftStoreExclamationMarkStatus = true;

    FirstShowedMinigameType = MinigameTypes::Solitaire;
    LastPlayedMinigameType = MinigameTypes::Solitaire;
    InstalledMinigames = {{MinigameTypes::Zivivar, firstOpenTimestamp}};

    DailyGiftData.emplace();
    PowerUpLimitData.emplace();
    WeeklyMinigameLeaderboardData.emplace();
}
