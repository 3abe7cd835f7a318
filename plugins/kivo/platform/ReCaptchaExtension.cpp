#include "plugins/kivo/platform/ReCaptchaExtension.h"

#include "engine/core/Console.h"
#include "plugins/providers/ServiceJournal.h"

void ReCaptchaExtension::InitReCaptcha(const std::string& receiverName, const std::string& callback)
{
    ServiceJournal::Write("reCaptcha", "initReCaptcha", {{"receiverName", receiverName}, {"callback", callback}});
}

void ReCaptchaExtension::ExecuteReCaptcha(const std::string& receiverName, const std::string& callback)
{
    ServiceJournal::Write("reCaptcha", "executeReCaptcha", {{"receiverName", receiverName}, {"callback", callback}});
}

void QzReCaptchaExtension::InitReCaptcha(const std::string&, const std::string&)
{
    Console::Warning("InitReCaptcha is only works on iOS");
}

void QzReCaptchaExtension::ExecuteReCaptcha(const std::string&, const std::string&)
{
    Console::Warning("ExecuteReCaptcha is only works on iOS");
}
