// What players do in games, and with what they have won there.
#include "foundation/util/CommonUtil.h"
#include "services/analytics/AnalyticsController.h"
#include "services/gameanalytics/GameAnalyticsController.h"

namespace
{
// Shared by the three power-up events below, so that a use, a gain from an advertisement and a
// gain for gold carry the same two keys. Renaming a key here changes all three at once.
ServiceValues PowerUpValues(MinigameTypes minigameType, PowerUpTypes powerUpType)
{
    return {{"minigame_type", LowerCaseName(minigameType)}, {"power_up_type", LowerCaseName(powerUpType)}};
}
} // namespace

void AnalyticsController::SendLevelStartEvent(const std::string& miniGameName)
{
    Send(events::LevelStart, {{"mini_game", miniGameName}});
    TellGameAnalytics(&GameAnalyticsController::LevelStartEvent, miniGameName);
}

void AnalyticsController::SendLevelEndEvent(const std::string& miniGameName, float time, float collectedCrystal,
                                            int allTimeScore, int weeklyScore)
{
    Send(events::LevelEnd, {{"mini_game", miniGameName},
                            {"time", time},
                            {"collected_crystal", collectedCrystal},
                            {"score", allTimeScore},
                            {"weekly_score", weeklyScore}});
    // LevelEndEvent takes a score besides the name, so it doesn't fit the signature that
    // TellGameAnalytics accepts, and the check for a controller is made here. Time, crystals and
    // the weekly score stay out of this call.
    if (_gameAnalyticsController)
        _gameAnalyticsController->LevelEndEvent(miniGameName, allTimeScore);
}

void AnalyticsController::SendDailyLimitReachedEvent(MinigameTypes minigameType)
{
    // The level events use the same key, mini_game, but the power-up events call theirs
    // minigame_type, so a query over both has to know the two keys.
    Send(events::DailyLimitReached, {{"mini_game", CommonUtil::GetMinigameNameFromMinigameType(minigameType)}});
}

// A tutorial's start goes to GameAnalytics alone; its completion goes through Send as well. The
// text must stay the same as in the matching completed event, or start and end no longer belong
// together.
void AnalyticsController::SendZodOdoroTutorialStartEvent()
{
    TellGameAnalytics(&GameAnalyticsController::TutorialStartEvent, "zod_odoro");
}

void AnalyticsController::SendRedezoTutorialStartEvent()
{
    TellGameAnalytics(&GameAnalyticsController::TutorialStartEvent, "redezo");
}

void AnalyticsController::SendZivivarTutorialStartEvent()
{
    TellGameAnalytics(&GameAnalyticsController::TutorialStartEvent, "zivivar");
}

void AnalyticsController::SendZodOdoroTutorialCompletedEvent()
{
    Send(events::ZodOdoroTutorialCompleted);
    TellGameAnalytics(&GameAnalyticsController::TutorialCompleteEvent, "zod_odoro");
}

void AnalyticsController::SendRedezoTutorialCompletedEvent()
{
    Send(events::RedezoTutorialCompleted);
    TellGameAnalytics(&GameAnalyticsController::TutorialCompleteEvent, "redezo");
}

void AnalyticsController::SendZivivarTutorialCompletedEvent()
{
    Send(events::ZivivarTutorialCompleted);
    TellGameAnalytics(&GameAnalyticsController::TutorialCompleteEvent, "zivivar");
}

// Calls the given member function if there is a controller, otherwise drops the call. Only
// operations that take a single text fit; the literals passed above become temporary strings that
// live until the call returns.
void AnalyticsController::TellGameAnalytics(void (GameAnalyticsController::*operation)(const std::string&),
                                            const std::string& game)
{
    if (_gameAnalyticsController)
        (*_gameAnalyticsController.*operation)(game);
}

void AnalyticsController::SendChangeNicknameEvent(const std::string& oldName, const std::string& newName)
{
    Send(events::ChangeNickname, {{"old_name", oldName}, {"new_name", newName}});
}

void AnalyticsController::SendChangeNameEvent(const std::string& oldName, const std::string& newName)
{
    Send(events::ChangePetName, {{"old_name", oldName}, {"new_name", newName}});
}

void AnalyticsController::SendHatchEggEvent(PetEggTypes petEggType, const std::string& petId, float rarityScore)
{
    // The egg's type isn't one of the fields: it goes to SendNamed apart from them, in lower case.
    SendNamed(events::HatchEgg, LowerCaseName(petEggType), {{"pet_id", petId}, {"rarity", rarityScore}});
}

void AnalyticsController::SendPowerUpUseEvent(MinigameTypes minigameType, PowerUpTypes powerUpType)
{
    Send(events::PowerUpUse, PowerUpValues(minigameType, powerUpType));
}

void AnalyticsController::SendPowerUpEarnFromRewardedAdEvent(MinigameTypes minigameType, PowerUpTypes powerUpType)
{
    Send(events::PowerUpEarnFromRewardedAd, PowerUpValues(minigameType, powerUpType));
}

void AnalyticsController::SendPowerUpEarnFromGoldEvent(MinigameTypes minigameType, PowerUpTypes powerUpType)
{
    Send(events::PowerUpEarnFromGold, PowerUpValues(minigameType, powerUpType));
}

void AnalyticsController::SendCrystalProgressRewardClaimDurationEvent(int crystalAmount, float duration)
{
    Send(events::CrystalProgressRewardClaimDuration, {{"crystal_amount", crystalAmount}, {"duration", duration}});
}

void AnalyticsController::SendConnectionStatusEvent(const std::string& connectionName, const std::string& status)
{
    Send(events::ConnectionStatus, {{"connecion_name", connectionName}, {"status", status}});
}
