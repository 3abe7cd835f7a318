#pragma once

#include "backend/sync/ServerSyncController.h"
#include "economy/CurrencyDataController.h"
#include "economy/DailyGiftController.h"
#include "economy/DailyLimitController.h"
#include "economy/PowerUpController.h"
#include "engine/core/Format.h"
#include "services/analytics/AnalyticsController.h"
#include "tests/backend/account/PlayerFixture.h"

// Answers at once with what the test has laid out.
class PreparedNetwork : public NetworkController
{
public:
    std::optional<ClaimDailyGiftResponseDTO> giftAnswer;
    std::optional<ClaimPowerUpWithRewardedVideoResponseDTO> powerUpAnswer;
    std::vector<PowerUpData> sentChanges;

    void ClaimDailyGiftRequest(DailyGiftTypes, AnswerCallback<ClaimDailyGiftResponseDTO> onComplete) override
    {
        onComplete(giftAnswer ? &*giftAnswer : nullptr);
    }
    void ClaimPowerUpWithRewardedVideoRequest(
        PowerUpTypes, const std::vector<PowerUpData>& changePowerUpsAmountsList,
        AnswerCallback<ClaimPowerUpWithRewardedVideoResponseDTO> onComplete) override
    {
        sentChanges = changePowerUpsAmountsList;
        onComplete(powerUpAnswer ? &*powerUpAnswer : nullptr);
    }
};

class RememberedAnalytics : public AnalyticsController
{
public:
    std::string sent;

    void SendDailyLimitReachedEvent(MinigameTypes type) override { Remember("limit", NameOf(type)); }
    void SendClaimDailyGiftEvent(DailyGiftTypes type) override { Remember("gift", std::to_string(static_cast<int>(type))); }
    void SendPowerUpUseEvent(MinigameTypes, PowerUpTypes type) override { Remember("use", NameOf(type)); }
    void SendPowerUpEarnFromGoldEvent(MinigameTypes, PowerUpTypes type) override { Remember("gold", NameOf(type)); }
    void SendClaimPowerUpEvent(PowerUpTypes type) override { Remember("claim", NameOf(type)); }

private:
    void Remember(const char* event, std::string_view value) { sent += Format("{0} {1}; ", event, value); }
};

// A player with all that earns and pays, a prepared back end, and analytics that remember.
class EconomyFixture : public PlayerFixture
{
protected:
    static constexpr int Midnight = 1'700'006'400; // the next one, at UTC

    void SetUp() override
    {
        PlayerFixture::SetUp();
        ConnectivityProbe::Set(true);
        StartAndPlay();
    }

    void AddControllers(ControllerManager& registry) override
    {
        registry.AnalyticsController = _analytics = registry.Object().Add<RememberedAnalytics>();
        PlayerFixture::AddControllers(registry);
        _session = registry.Add(&ControllerManager::SessionDataController);
        _sync = registry.Add(&ControllerManager::ServerSyncController);
        _limit = registry.Add(&ControllerManager::DailyLimitController);
        _currency = registry.Add(&ControllerManager::CurrencyDataController);
        _gifts = registry.Add(&ControllerManager::DailyGiftController);
        _powerUps = registry.Add(&ControllerManager::PowerUpController);
    }

    void AddNetwork(ControllerManager& registry) override
    {
        registry.NetworkController = _network = registry.Object().Add<PreparedNetwork>();
    }

    void TearDown() override
    {
        ConnectivityProbe::UseSystem();
        PlayerFixture::TearDown();
    }

    // What was sent to analytics since the last call.
    std::string Sent() { return std::exchange(_analytics->sent, ""); }

    void EquipPetWithStar(float star)
    {
        const auto pet = std::make_shared<PetDTO>();
        pet->petId = std::to_string(star);
        pet->star = star;
        _user->SetEquippedPet(pet);
    }

    Ref<SessionDataController> _session;
    Ref<PreparedNetwork> _network;
    Ref<RememberedAnalytics> _analytics;
    Ref<ServerSyncController> _sync;
    Ref<DailyLimitController> _limit;
    Ref<CurrencyDataController> _currency;
    Ref<DailyGiftController> _gifts;
    Ref<PowerUpController> _powerUps;
};
