#pragma once
#include "engine/bodies/ContactHandlers.h"
#include "minigames/arcade/jump/platforms/PlatformController.h"

// What lies on a platform.
class BasePlatformItemController : public Component
{
public:
    // Set by the template.
    PlatformItemTypes _platformItemType{};

protected:
    void OnDisable() override { ResetPlatformItem(); } // back in the pool
    virtual void ResetPlatformItem() {}
};

// Gold for the run.
class CoinPlatformItemController : public BasePlatformItemController, public TriggerHandler
{
public:
    void SetOnCoinGainedAction(Callback<> onCoinGained) { _onCoinGained = std::move(onCoinGained); }
    void OnTriggerEntered(Collider& other) override;

protected:
    void ResetPlatformItem() override { _onCoinGained = {}; }

private:
    Callback<> _onCoinGained; // once
};

// Throws the pet almost three times as high.
class CoilSpringPlatformItemController : public BasePlatformItemController
{
public:
    // Set by the template.
    Ref<PlatformController> _coilSpringPlatformController;
};

extern const Template CoinPlatformItemTemplate;
extern const Template CoilSpringPlatformItemTemplate;
