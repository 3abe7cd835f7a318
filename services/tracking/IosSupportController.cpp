#include "services/tracking/IosSupportController.h"

#include "engine/core/ParseNumber.h"
#include "engine/scene/SceneObject.h"
#include "plugins/kivo/KivoATTExtension.h"

bool IosSupportController::IsATTFlowAvailable()
{
    return KivoATTExtension::IsATTFlowAvailable();
}

ATTStatus IosSupportController::GetCurrentAttStatus() const
{
    const auto status = static_cast<ATTStatus>(KivoATTExtension::GetATTStatus());
    const bool isKnown = status >= ATTStatus::NotAvailable && status <= ATTStatus::Authorized;
    return isKnown ? status : ATTStatus::NotAvailable;
}

void IosSupportController::RequestAuthorizationTrackingIfNecessary()
{
    if (!IsATTFlowAvailable())
        return;
    const auto status = static_cast<ATTStatus>(KivoATTExtension::GetATTStatus());
    if (status != ATTStatus::NotDetermined)
        return OnATTResponseReceived.Raise(status);

    OnATTRequestStarted.Raise();
    KivoATTExtension::RequestATTPermission(Object().Name(), "OnATTRequestResponse");
}

void IosSupportController::OnATTRequestResponse(const std::string& status)
{
    const auto number = ParseNumber(status);
    OnATTResponseReceived.Raise(number ? static_cast<ATTStatus>(*number) : ATTStatus::NotAvailable);
}
