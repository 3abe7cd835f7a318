/*
 * Sets up a running player for tests of currencies, gifts, limits and power-ups. The real
 * controllers are linked through one ControllerManager, except that PreparedNetwork and
 * RememberedAnalytics stand in for the back end and analytics. A test lays out an answer in
 * _network, calls a controller, and then looks at the player, at sentChanges or at Sent(). Because
 * answers arrive inside the request call, no frames have to run in between for the network.
 */
#pragma once

#include "backend/account/UserController.h"
#include "backend/economy/CurrencyDataController.h"
#include "backend/economy/DailyGiftController.h"
#include "backend/economy/DailyLimitController.h"
#include "backend/economy/PowerUpController.h"
#include "backend/requests/ConnectivityProbe.h"
#include "backend/requests/NetworkController.h"
#include "backend/session/SessionDataController.h"
#include "backend/sync/ServerSyncController.h"
#include "engine/core/Format.h"
#include "engine/core/Time.h"
#include "engine/data/Files.h"
#include "engine/testing/EngineFixture.h"
#include "foundation/log/SupportLogController.h"
#include "foundation/registry/ControllerManager.h"
#include "foundation/time/TimeController.h"
#include "pets/generator/PetGeneratorController.h"
#include "pets/generator/RarityController.h"
#include "services/analytics/AnalyticsController.h"

// Answers at once with what the test has laid out.
class PreparedNetwork : public NetworkController
{
public:
    // Left empty, an answer reaches the caller as nullptr, which is how a test plays a failed
    // request.
    std::optional<ClaimDailyGiftResponseDTO> giftAnswer;
    std::optional<ClaimPowerUpWithRewardedVideoResponseDTO> powerUpAnswer;
    std::vector<PowerUpData> sentChanges;

    void ClaimDailyGiftRequest(DailyGiftTypes, AnswerCallback<ClaimDailyGiftResponseDTO> onComplete) override
    {
        // The pointer leads into this object's own optional, so it holds only while the test
        // leaves giftAnswer alone.
        onComplete(giftAnswer ? &*giftAnswer : nullptr);
    }
    void ClaimPowerUpWithRewardedVideoRequest(
        PowerUpTypes, const std::vector<PowerUpData>& changePowerUpsAmountsList,
        AnswerCallback<ClaimPowerUpWithRewardedVideoResponseDTO> onComplete) override
    {
        // Copied before answering, because the handler runs at once and may alter the list behind
        // the reference.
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
    // Events are joined in the order of sending; a gift type with the value 1 adds "gift 1; ".
    void Remember(const char* event, std::string_view value) { sent += Format("{0} {1}; ", event, value); }
};

// A player with all that earns and pays, a prepared back end, and analytics that remember.
class EconomyFixture : public EngineFixture
{
protected:
    static constexpr int Midnight = 1'700'006'400; // the next one, at UTC

    void SetUp() override
    {
        EngineFixture::SetUp();
        // The probe's state is static and outlives the test, so TearDown hands it back to the
        // system.
        ConnectivityProbe::Set(true);

        auto& object = Scenes::PersistentRoot().AddChild("ControllerManager");
        // The object stays inactive while controllers are added and linked, so that they begin
        // together at SetActive(true) below, when the references they look up are filled in. A
        // controller added after that line could be missed by the others.
        object.SetActive(false);
        auto controllers = object.Add<ControllerManager>();
        controllers->TimeController = object.Add<TimeController>();
        controllers->SupportLogController = object.Add<SupportLogController>();
        controllers->RarityController = object.Add<RarityController>();
        controllers->PetGeneratorController = object.Add<PetGeneratorController>();
        controllers->SessionDataController = _session = object.Add<SessionDataController>();
        // Stored under the base type for the controllers, while _network keeps the derived type so
        // that tests can reach its answers.
        controllers->NetworkController = _network = object.Add<PreparedNetwork>();
        controllers->AnalyticsController = _analytics = object.Add<RememberedAnalytics>();
        controllers->UserController = _user = object.Add<UserController>();
        controllers->ServerSyncController = _sync = object.Add<ServerSyncController>();
        controllers->DailyLimitController = _limit = object.Add<DailyLimitController>();
        controllers->CurrencyDataController = _currency = object.Add<CurrencyDataController>();
        controllers->DailyGiftController = _gifts = object.Add<DailyGiftController>();
        controllers->PowerUpController = _powerUps = object.Add<PowerUpController>();
        object.SetActive(true);
        _user->InitUser({});
        // Gives work due in later frames, such as making the first pet, time to finish before the
        // test begins.
        Frames(3);
    }

    void TearDown() override
    {
        ConnectivityProbe::UseSystem();
        EngineFixture::TearDown();
    }

    // What was sent to analytics since the last call.
    std::string Sent() { return std::exchange(_analytics->sent, ""); }

    std::string SupportLog()
    {
        // The log is read from its file, and losing focus is what brings it up to date there.
        // Focus is regained so that the game goes on normally.
        FrameLoop::LoseFocus();
        FrameLoop::RegainFocus();
        std::string text;
        ReadFile(DataFolder() + "/support.log", text);
        return text;
    }

    void EquipPetWithStar(float star)
    {
        const auto pet = std::make_shared<PetDTO>();
        // The id follows from the star, 2.5 giving "2.500000", so pets with different stars count
        // as different pets.
        pet->petId = std::to_string(star);
        pet->star = star;
        _user->SetEquippedPet(pet);
    }

    Ref<SessionDataController> _session;
    Ref<PreparedNetwork> _network;
    Ref<RememberedAnalytics> _analytics;
    Ref<UserController> _user;
    Ref<ServerSyncController> _sync;
    Ref<DailyLimitController> _limit;
    Ref<CurrencyDataController> _currency;
    Ref<DailyGiftController> _gifts;
    Ref<PowerUpController> _powerUps;
};
