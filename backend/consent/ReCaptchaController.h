#pragma once
#include <memory>

#include "backend/consent/PlatformReCaptcha.h"
#include "engine/core/Event.h"
#include "engine/scene/Component.h"

enum class ReCaptchaInitStatus
{
    InternalError = -10,
    Dismissed = -2,
    Initialized = 1
};

enum class ReCaptchaExecuteStatus
{
    InternalError = -10,
    Dismissed = -2,
    Executed = 1
};

// Tells people from programs, with the platform's plug-in.
class ReCaptchaController : public Component
{
public:
    Event<> OnReCaptchaInitStarted;
    Event<ReCaptchaInitStatus> OnReCaptchaInitResponseReceived;
    Event<> OnReCaptchaExecuteStarted;
    Event<ReCaptchaExecuteStatus> OnReCaptchaExecuteResponseReceived;

    std::unique_ptr<BaseReCaptcha> _platformReCaptcha = std::make_unique<AndroidReCaptcha>();

    void InitReCaptcha();
    void ExecuteReCaptcha();

    // The plug-in's answers: the number of a status.
    void OnReCaptchaInitResponse(const std::string& reCaptchaInitStatus);
    void OnReCaptchaExecuteResponse(const std::string& reCaptchaExecuteStatus);
};
