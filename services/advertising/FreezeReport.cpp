// Notes while a full-screen ad is open. When the next start still finds them, the app has ended behind the ad.
#include "backend/records/StoredInt.h"
#include "engine/core/Format.h"
#include "engine/data/Preferences.h"
#include "foundation/time/TimeController.h"
#include "services/advertising/AdvertisementController.h"
#include "services/analytics/AnalyticsController.h"

namespace
{
constexpr const char* Status = "AdvertisementFreezeStatus";
constexpr const char* AdType = "AdvertisementFreezeAdType";
constexpr const char* NetworkName = "AdvertisementFreezeNetworkName";
constexpr const char* CreativeIdentifier = "AdvertisementFreezeCreativeIdentifier";
constexpr const char* Timestamp = "AdvertisementFreezeTimestamp"; // wall clock

constexpr int SecondsWorthReporting = 120; // later it may have had any other reason
} // namespace

void AdvertisementController::SetAdvertisementFreezeVariables(std::string_view adType, const AdInfo& ad)
{
    Preferences::SetInt(Status, 1);
    Preferences::SetText(AdType, std::string(adType));
    Preferences::SetText(NetworkName, ad.networkName);
    Preferences::SetText(CreativeIdentifier, ad.creativeIdentifier);
    Preferences::SetInt(Timestamp, _timeController->GetClientTimestampInSeconds());
}

void AdvertisementController::ClearAdvertisementFreezeVariables()
{
    for (const char* name : {Status, AdType, NetworkName, CreativeIdentifier, Timestamp})
        Preferences::Delete(name);
}

void AdvertisementController::SendAdvertisementFreezeEventIfNecessary()
{
    if (!_timeController)
        return; // the game begins anew in this moment; the program's next start reports it
    const int now = _timeController->GetClientTimestampInSeconds();
    const int age = Difference(now, Preferences::GetInt(Timestamp, now));
    if (Preferences::GetInt(Status) == 1 && age <= SecondsWorthReporting)
    {
        const std::string adType = Preferences::GetText(AdType, "UnknownAdType");
        const std::string network = Preferences::GetText(NetworkName, "UnknownNetworkName");
        const std::string creative = Preferences::GetText(CreativeIdentifier, "UnknownCreativeIdentifier");
        Log(Format("Sending Advertisement Freeze Event -> Ad Type: {0} - Network Name: {1} - Identifier: {2}", adType,
                   network, creative),
            KivoLogLevels::Warning);
        _analyticsController->SendAdvertisementFreezeEvent(adType, network, creative);
    }
    ClearAdvertisementFreezeVariables();
}
