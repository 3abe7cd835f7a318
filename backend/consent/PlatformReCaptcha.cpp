#include "backend/consent/PlatformReCaptcha.h"

#include "plugins/kivo/platform/ReCaptchaExtension.h"

void AndroidReCaptcha::InitReCaptcha()
{
    ReCaptchaExtension::InitReCaptcha("ReCaptchaController", "OnReCaptchaInitResponse");
}

void AndroidReCaptcha::ExecuteReCaptcha()
{
    ReCaptchaExtension::ExecuteReCaptcha("ReCaptchaController", "OnReCaptchaExecuteResponse");
}
