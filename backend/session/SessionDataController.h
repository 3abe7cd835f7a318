#pragma once
#include <functional>
#include <string>
#include <string_view>

#include "engine/core/Callback.h"
#include "engine/scene/Component.h"

class SupportLogController;

// What is remembered only while the app runs.
class SessionDataController : public Component
{
public:
    // The platform's answer: the identifier, whether tracking is allowed, and an error text or "".
    using IdentifierAnswer = Callback<const std::string&, bool, const std::string&>;
    // Set by the start-up scene where the platform has such a service; answers whether it could be asked.
    std::function<bool(IdentifierAnswer)> RequestAdvertisingIdentifier;

    int MenuTotalShowCount = 0;
    int SessionMinigameTotalPlayCount = 0;
    std::string AdvertisingIdentifier;
    bool HasAdvertisingIdentifier() const; // empty, or nothing but zeros: the platform keeps it back
    bool IsRateUsShowed = false;

    // Crystals earned since the last call, which begins anew.
    int TakeLastMinigameCrystalCollectAmount();
    void SetLastMinigameCrystalCollectAmount(int amount) { _lastMinigameCrystalCollectAmount = amount; }
    int TakeLastRewardCrystalCollectAmount();
    void SetLastRewardCrystalCollectAmount(int amount) { _lastRewardCrystalCollectAmount = amount; }

    // Asks the platform; the callback, which may be empty, tells whether there is one and which.
    void GetAdvertisingIdentifier(Callback<bool, const std::string&> onGetAdvertisingIdentifier);

protected:
    void OnCreate() override;

private:
    void OnIdentifierAnswered(const std::string& identifier, const std::string& error);
    void FinishIdentifierRequest(bool isSuccess, const std::string& identifier, std::string_view logText);

    Ref<SupportLogController> _supportLogController;
    Callback<bool, const std::string&> _onGetAdvertisingIdentifier;
    int _lastMinigameCrystalCollectAmount = 0;
    int _lastRewardCrystalCollectAmount = 0;
};
