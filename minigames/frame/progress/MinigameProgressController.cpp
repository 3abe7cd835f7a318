#include "minigames/frame/progress/MinigameProgressController.h"

#include "engine/core/Format.h"
#include "engine/data/Preferences.h"

std::string MinigameProgressController::GetMinigameProgressSaveName(MinigameTypes minigameType)
{
    return Format("minigame-progress-{0}", LowerCaseName(minigameType));
}

bool MinigameProgressController::IsMinigameProgressExist(MinigameTypes minigameType) const
{
    return Preferences::Has(GetMinigameProgressSaveName(minigameType));
}

std::string MinigameProgressController::ReadStoredText(MinigameTypes minigameType) const
{
    if (!IsMinigameProgressExist(minigameType))
    {
        LogWarning("Load minigame progress not exist! Minigame: {0}", minigameType);
        return "";
    }
    const std::string json = Preferences::GetText(GetMinigameProgressSaveName(minigameType));
    if (json.empty())
        LogWarning("Load minigame progress load minigame json error! Minigame: {0}", minigameType);
    return json;
}

void MinigameProgressController::StoreText(MinigameTypes minigameType, std::string json)
{
    Preferences::SetText(GetMinigameProgressSaveName(minigameType), std::move(json));
}

void MinigameProgressController::DropUnreadable(MinigameTypes minigameType, const std::string& error)
{
    _logController.Log(KivoLogLevels::Warning,
                       Format("Load minigame progress error! Err: {0} - Minigame: {1}", error, NameOf(minigameType)));
    DeleteMinigameProgress(minigameType);
}

void MinigameProgressController::DeleteMinigameProgress(MinigameTypes minigameType)
{
    if (IsMinigameProgressExist(minigameType))
        Preferences::Delete(GetMinigameProgressSaveName(minigameType));
    else
        LogWarning("Delete minigame progress not exist! Minigame: {0}", minigameType);
}

void MinigameProgressController::LogWarning(std::string_view text, MinigameTypes minigameType) const
{
    _logController.Log(KivoLogLevels::Warning, Format(text, NameOf(minigameType)));
}
