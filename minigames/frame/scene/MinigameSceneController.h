#pragma once
#include "minigames/frame/progress/MinigameProgressController.h"
#include "minigames/frame/scene/BaseMinigameSceneController.h"

// The base of a game that saves itself as a T. See BaseMinigameSceneController.
template <std::derived_from<BaseMinigameProgress> T>
class MinigameSceneController : public BaseMinigameSceneController
{
protected:
    virtual void SaveBoard(T&) const {}
    virtual void RestoreBoard(const T&) {}

private:
    bool RestoreGame() final
    {
        const auto progress = _minigameProgressController->LoadMinigameProgress<T>(Traits.MinigameType);
        if (!progress)
            return false;
        RestoreProgress(*progress);
        RestoreBoard(*progress);
        return true;
    }

    void StoreGame() final
    {
        T progress;
        FillProgress(progress);
        SaveBoard(progress);
        _minigameProgressController->SaveMinigameProgress(Traits.MinigameType, progress);
    }
};
