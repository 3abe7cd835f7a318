#pragma once
#include <string>

#include "engine/core/Event.h"
#include "engine/scene/Component.h"
#include "foundation/types/ATTStatus.h"

// Asks the player whether the app may track them for advertising, where the platform wants that asked.
class IosSupportController : public Component
{
public:
    Event<> OnATTRequestStarted; // the question is about to be put
    Event<ATTStatus> OnATTResponseReceived;

    virtual bool ShouldRequestAuthorizationTracking() const { return IsATTFlowAvailable(); }
    virtual ATTStatus GetCurrentAttStatus() const;
    // Without such a question on this platform nothing happens, and no event comes.
    virtual void RequestAuthorizationTrackingIfNecessary();

    // The platform's answer: the number of a status.
    void OnATTRequestResponse(const std::string& status);

private:
    static bool IsATTFlowAvailable();
};
