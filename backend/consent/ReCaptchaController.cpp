#include "backend/consent/ReCaptchaController.h"

#include "backend/consent/PluginAnswer.h"

void ReCaptchaController::InitReCaptcha()
{
    OnReCaptchaInitStarted.Raise();
    _platformReCaptcha->InitReCaptcha();
}

void ReCaptchaController::ExecuteReCaptcha()
{
    OnReCaptchaExecuteStarted.Raise();
    _platformReCaptcha->ExecuteReCaptcha();
}

void ReCaptchaController::OnReCaptchaInitResponse(const std::string& reCaptchaInitStatus)
{
    OnReCaptchaInitResponseReceived.Raise(
        ReadPluginStatus<ReCaptchaInitStatus>(reCaptchaInitStatus, "reCaptchaInitStatusInt"));
}

void ReCaptchaController::OnReCaptchaExecuteResponse(const std::string& reCaptchaExecuteStatus)
{
    OnReCaptchaExecuteResponseReceived.Raise(
        ReadPluginStatus<ReCaptchaExecuteStatus>(reCaptchaExecuteStatus, "reCaptchaExecuteStatusInt"));
}
