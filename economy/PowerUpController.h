#pragma once
#include <set>
#include <string>
#include <vector>

#include "backend/messages/AccountMessages.h"
#include "backend/requests/Result.h"
#include "engine/core/Event.h"
#include "engine/render/Sprite.h"
#include "engine/scene/Component.h"
#include "foundation/types/MinigameTypes.h"
#include "plugins/kivo/KivoLogController.h"

class AnalyticsController;
class NetworkController;
class SupportLogController;
class TimeController;
class UserController;

struct PowerUpConfig
{
    PowerUpTypes PowerUpType{};
    std::string PowerUpName;
    std::string PowerUpDescription;
    Sprite PowerUpSpriteSmall;  // on its button in the game
    Sprite PowerUpSpriteMedium; // where it can be earned
};

struct MinigamePowerUpConfig
{
    MinigameTypes MinigameType{};
    std::vector<PowerUpConfig> PowerUpConfigs;
};

// The player's power-ups: two kinds, shared by all games, where each game calls them something else.
// They are bought with gold, or given by the back end for an ad, once a day for each kind.
class PowerUpController : public Component
{
public:
    // How the claim went, and the answer if it says something about the power-up, else null.
    using ClaimCallback = ResultCallback<ClaimPowerUpWithRewardedVideoResponseDTO>;

    // Set by the start-up scene.
    std::vector<MinigamePowerUpConfig> _minigamePowerUpConfigList;

    Event<> OnPowerUpChange; // the back end may have changed the amounts
    Event<PowerUpTypes> OnPowerUpPrepare;
    Event<PowerUpTypes> OnPowerUpUse;
    Event<PowerUpTypes> OnPowerUpEarn;
    Event<> OnClaimPowerUpTimerFinish;
    Event<PowerUpTypes> OnClaimPowerUp; // now, or already before

    PowerUpData GetAppropriatePowerUpDataFromType(PowerUpTypes powerUpType);
    // Null when the game, or its power-up, isn't described.
    const MinigamePowerUpConfig* GetAppropriateMinigamePowerUpConfigFromType(MinigameTypes minigameType) const;
    const PowerUpConfig* GetAppropriatePowerUpConfigFromType(MinigameTypes minigameType,
                                                             PowerUpTypes powerUpType) const;

    void PreparePowerUp(MinigameTypes minigameType, PowerUpTypes powerUpType);
    void UsePowerUp(MinigameTypes minigameType, PowerUpTypes powerUpType);
    void EarnPowerUpFromGold(MinigameTypes minigameType, PowerUpTypes powerUpType);
    void EarnPowerUpFromRewardedAd(MinigameTypes minigameType, PowerUpTypes powerUpType);
    static int GetAppropriatePowerUpEarnFromRewardedAdAmount(PowerUpTypes powerUpType);
    static int GetAppropriatePowerUpEarnFromGoldAmount(PowerUpTypes powerUpType);

    std::set<PowerUpTypes> WatchedAds; // whose power-ups haven't come yet: the next try needs no other ad
    void ClaimPowerUpWithRewardedVideo(PowerUpTypes powerUpType, ClaimCallback onClaimPowerUpWithRewardedVideo);
    bool IsClaimPowerUpAvailable(PowerUpTypes powerUpType) const;
    int GetRemainingTimestampToClaimPowerUpFinish() const;
    // The day runs.
    bool IsClaimPowerUpTimestampAvailable() const { return GetRemainingTimestampToClaimPowerUpFinish() > 0; }
    bool IsClaimPowerUpTimestampFinished();
    void ResetClaimPowerUpVariablesIfNecessary();

protected:
    void OnStart() override;

private:
    void Earn(PowerUpTypes powerUpType, int amount);
    void OnClaimPowerUpWithRewardedVideoRequestFinished(const ClaimPowerUpWithRewardedVideoResponseDTO* answer);
    void TakeGift(PowerUpTypes powerUpType);

    Ref<UserController> _userController;
    Ref<TimeController> _timeController;
    Ref<NetworkController> _networkController;
    Ref<AnalyticsController> _analyticsController;
    Ref<SupportLogController> _supportLogController;
    KivoLogController _logController{KivoLogLevels::Log, "PowerUpController"};
    ClaimCallback _onClaimPowerUpWithRewardedVideo;
};
