#include "backend/consent/GDPRController.h"

#include "backend/consent/PluginAnswer.h"

void GDPRController::OnGDPRShowResponse(const std::string& gdprStatus)
{
    OnGDPRRespondReceived.Raise(ReadPluginStatus<GDPRStatus>(gdprStatus, "gdprStatusInt"));
}
