#pragma once
#include <memory>

#include "backend/consent/PlatformGDPR.h"
#include "engine/core/Event.h"
#include "engine/scene/Component.h"

enum class GDPRStatus
{
    InternalError = -10,
    Dismissed = -2,
    Denied = -1,
    Authorized = 1
};

// Whether the player accepts the terms of service and the privacy policy. Using the game counts as
// consent, so the platform's dialog is never shown.
class GDPRController : public Component
{
public:
    Event<> OnGDPRShowStarted;
    Event<GDPRStatus> OnGDPRRespondReceived;

    std::unique_ptr<BaseGDPR> _platformGDPR = std::make_unique<AndroidGDPR>();

    bool IsGDPRAccepted() const { return true; }
    bool ShouldShowGDPR() const { return false; }
    void ShowGDPR() { OnGDPRRespondReceived.Raise(GDPRStatus::Authorized); }

    // The plug-in's answer: the number of a status.
    void OnGDPRShowResponse(const std::string& gdprStatus);
};
