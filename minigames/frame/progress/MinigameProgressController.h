#pragma once
#include <concepts>
#include <optional>
#include <string>

#include "engine/core/Event.h"
#include "engine/scene/Component.h"
#include "minigames/frame/progress/BaseMinigameProgress.h"
#include "plugins/kivo/KivoLogController.h"

// Keeps one interrupted game of each kind. A text that can't be read is deleted, so that the next start
// is clean.
class MinigameProgressController : public Component
{
public:
    Event<MinigameTypes> OnLoadMinigameProgress;
    Event<MinigameTypes> OnSaveMinigameProgress;

    bool IsMinigameProgressExist(MinigameTypes minigameType) const;

    template <std::derived_from<BaseMinigameProgress> T>
    std::optional<T> LoadMinigameProgress(MinigameTypes minigameType)
    {
        const std::string json = ReadStoredText(minigameType);
        if (json.empty())
            return {};
        T progress;
        std::string error;
        if (!FromJson(json, progress, &error))
        {
            DropUnreadable(minigameType, error);
            return {};
        }
        OnLoadMinigameProgress.Raise(minigameType);
        return progress;
    }

    template <std::derived_from<BaseMinigameProgress> T>
    void SaveMinigameProgress(MinigameTypes minigameType, const T& progress)
    {
        StoreText(minigameType, ToJson(progress));
        OnSaveMinigameProgress.Raise(minigameType);
    }

    void DeleteMinigameProgress(MinigameTypes minigameType);

private:
    static std::string GetMinigameProgressSaveName(MinigameTypes minigameType);
    std::string ReadStoredText(MinigameTypes minigameType) const;
    void StoreText(MinigameTypes minigameType, std::string json);
    void DropUnreadable(MinigameTypes minigameType, const std::string& error);
    void LogWarning(std::string_view text, MinigameTypes minigameType) const;

    KivoLogController _logController{KivoLogLevels::Log, "MinigameProgressController"};
};
