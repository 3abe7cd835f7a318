#pragma once
#include <memory>
#include <string>

#include "engine/core/Ref.h"
#include "engine/data/RecordFields.h"
#include "plugins/providers/ServiceValue.h"

// Hears what the attribution service tells of its own accord. Data are JSON texts.
class AttributionListener
{
public:
    virtual ~AttributionListener() = default;
    virtual void onConversionDataSuccess(const std::string& conversionData) = 0; // where the install came from
    virtual void onConversionDataFail(const std::string& error) = 0;
    virtual void onAppOpenAttribution(const std::string& attributionData) = 0; // which link has opened the app
    virtual void onAppOpenAttributionFailure(const std::string& error) = 0;
    virtual void onInviteLinkGenerated(const std::string& link) = 0;
    virtual void onInviteLinkGeneratedFailure(const std::string& error) = 0;
};

// The outside attribution service, as far as the game uses it. Values of events are texts.
class AttributionService
{
public:
    // The one that the settings name.
    static std::unique_ptr<AttributionService> Create();
    virtual ~AttributionService() = default;

    virtual void SetIsDebug(bool isDebug) = 0;
    virtual void Initialize(const SecretText& developerKey, const std::string& iosAppId,
                            Ref<AttributionListener> listener) = 0;
    virtual void Start() = 0;

    virtual void SendEvent(const std::string& name, const ServiceValues& values) = 0;
    virtual void ValidateAndSendInAppPurchase(const std::string& publicKey, const std::string& signature,
                                              const std::string& purchaseData, const std::string& price,
                                              const std::string& currency) = 0;
    virtual void Log(const std::string& method, const std::string& text) = 0;

    virtual std::string GetDeviceId() const = 0;
    virtual void SetCustomerUserId(const std::string& userId) = 0;
    virtual void AnonymizeUser(bool isAnonymous) = 0;
    virtual void SetInviteTemplate(const std::string& templateId) = 0;
    virtual void GenerateInviteLink(const ServiceValues& values, Ref<AttributionListener> listener) = 0;
};
