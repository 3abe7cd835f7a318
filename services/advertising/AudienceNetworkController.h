#pragma once
#include "engine/scene/Component.h"

// Tells the social ad network whether the player may be tracked. Only iOS asks for it.
class AudienceNetworkController : public Component
{
public:
    bool IsInitialized() const { return true; }
    void InitializeAudienceNetwork() {}
    virtual void SetAdvertiserTrackingStatus(bool /*isTrackingAllowed*/) {}
};
