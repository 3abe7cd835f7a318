#pragma once
#include <string>

#include "engine/scene/Component.h"

// Unused: keeps the address to which messages from outside can be sent.
class RemoteNotificationController : public Component
{
public:
    std::string GetPushToken() const;
    void SetPushToken(const std::string& token);

    // Nothing to do on this platform.
    void RegisterRemoteNotification() {}
    void SubscribeToTopic(const std::string& /*topic*/) {}
    void UnsubscribeToTopic(const std::string& /*topic*/) {}
};
