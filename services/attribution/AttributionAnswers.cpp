// What the attribution service tells of its own accord.
#include "engine/core/Format.h"
#include "plugins/kivo/KivoActionExtension.h"
#include "services/attribution/AppsFlyerController.h"
#include "services/attribution/ConversionData.h"

// Conversion data give a referrer's id only on the first launch, so later launches raise nothing.
// The id itself goes no further: listeners learn that an invitation worked, install first and
// acceptance second, but not whose it was.
void AppsFlyerController::onConversionDataSuccess(const std::string& conversionData)
{
    _logController.Log(Format("Receive Conversion Data Success: Conversion Data -> {0}", conversionData));
    _service->Log("didReceiveConversionData", conversionData);
    if (GetAppropriateReferrerUserIdFromConversionData(ReadConversionData(conversionData)).empty())
        return;
    OnReferralInstall.Raise();
    OnReferralAccept.Raise();
}

// A failure is only logged, here and with the service; neither referral event is raised.
void AppsFlyerController::onConversionDataFail(const std::string& error)
{
    _logController.Log(Format("Receive Conversion Data Fail: Error -> {0}", error));
    _service->Log("didReceiveConversionDataWithError", error);
}

void AppsFlyerController::onAppOpenAttribution(const std::string& attributionData)
{
    _logController.Log(Format("Open Attribution Success: Attribution Data -> {0}", attributionData));
    _service->Log("onAppOpenAttribution", attributionData);
    // No first launch is needed here: opening the app through an invitation link counts as
    // accepting, though not as an install.
    if (!GetAppropriateReferrerUserIdFromAttributionData(ReadConversionData(attributionData)).empty())
        OnReferralAccept.Raise();
}

void AppsFlyerController::onAppOpenAttributionFailure(const std::string& error)
{
    _logController.Log(Format("Open Attribution Fail: Error -> {0}", error));
    _service->Log("onAppOpenAttributionFailure", error);
}

void AppsFlyerController::onInviteLinkGenerated(const std::string& link)
{
    _logController.Log(Format("Generate Invite Link Success: Invite Link -> {0}", link));
    _service->Log("onInviteLinkGenerated", link);
    // Answers the caller of GenerateUserInviteLink, through the callback stored last.
    SafeInvoke(_onGenerateInviteLinkSuccess, link);
}

void AppsFlyerController::onInviteLinkGeneratedFailure(const std::string& error)
{
    _logController.Log(Format("Generate Invite Link: Error -> {0}", error));
    _service->Log("onInviteLinkGeneratedFailure", error);
    SafeInvoke(_onGenerateInviteLinkFail, error);
}
