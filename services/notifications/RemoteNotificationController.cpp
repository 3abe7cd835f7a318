/*
 * Keeps the push token in Preferences, where it outlasts this object; an empty token removes the
 * entry instead of storing an empty text.
 */
#include "services/notifications/RemoteNotificationController.h"

#include "engine/data/Preferences.h"

namespace
{
constexpr const char* StoredToken = "PushToken";
}

std::string RemoteNotificationController::GetPushToken() const
{
    return Preferences::GetText(StoredToken);
}

void RemoteNotificationController::SetPushToken(const std::string& token)
{
    if (token.empty())
        Preferences::Delete(StoredToken);
    else
        Preferences::SetText(StoredToken, token);
}
