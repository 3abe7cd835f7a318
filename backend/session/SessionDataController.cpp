#include "backend/session/SessionDataController.h"

#include <utility>

#include "engine/core/Console.h"
#include "engine/core/Format.h"
#include "foundation/log/SupportLogController.h"
#include "foundation/registry/ControllerManager.h"
#include "plugins/kivo/KivoActionExtension.h"

void SessionDataController::OnCreate()
{
    _supportLogController = ControllerManager::Instance->SupportLogController;
    GetAdvertisingIdentifier({});
}

bool SessionDataController::HasAdvertisingIdentifier() const
{
    return AdvertisingIdentifier.find_first_not_of("0-") != std::string::npos;
}

int SessionDataController::TakeLastMinigameCrystalCollectAmount()
{
    return std::exchange(_lastMinigameCrystalCollectAmount, 0);
}

int SessionDataController::TakeLastRewardCrystalCollectAmount()
{
    return std::exchange(_lastRewardCrystalCollectAmount, 0);
}

void SessionDataController::GetAdvertisingIdentifier(Callback<bool, const std::string&> onGetAdvertisingIdentifier)
{
    _onGetAdvertisingIdentifier = std::move(onGetAdvertisingIdentifier);
    const auto onAnswered = Guard(this, [this](const std::string& identifier, bool, const std::string& error)
    {
        OnIdentifierAnswered(identifier, error);
    });
    if (!RequestAdvertisingIdentifier || !RequestAdvertisingIdentifier(onAnswered))
        FinishIdentifierRequest(false, "", "IDFA could not request!");
}

void SessionDataController::OnIdentifierAnswered(const std::string& identifier, const std::string& error)
{
    if (error.empty())
        FinishIdentifierRequest(true, identifier, Format("IDFA fetched -> {0}", identifier));
    else
        FinishIdentifierRequest(false, "", Format("IDFA could not be fetched -> {0}", error));
}

void SessionDataController::FinishIdentifierRequest(bool isSuccess, const std::string& identifier,
                                                    std::string_view logText)
{
    Console::Warning(logText);
    _supportLogController->Log(logText, typeid(*this), SupportLogType::INFO);
    AdvertisingIdentifier = identifier;
    SafeInvoke(_onGetAdvertisingIdentifier, isSuccess, identifier);
}
