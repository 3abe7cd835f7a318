#pragma once
#include "minigames/frame/progress/MinigameProgressController.h"
#include "minigames/frame/scene/BaseMinigameSceneController.h"

// The base of a game that saves itself as a T. See BaseMinigameSceneController. Games of a kind share a Base.
template <std::derived_from<BaseMinigameProgress> T, std::derived_from<BaseMinigameSceneController> Base = BaseMinigameSceneController>
class MinigameSceneController : public Base
{
protected:
    virtual void SaveBoard(T&) const {}
    virtual void RestoreBoard(const T&) {}

private:
    bool RestoreGame() final
    {
        const auto progress = this->_minigameProgressController->template LoadMinigameProgress<T>(this->Traits.MinigameType);
        if (!progress)
            return false;
        this->RestoreProgress(*progress);
        RestoreBoard(*progress);
        return true;
    }

    void StoreGame() final
    {
        T progress;
        this->FillProgress(progress);
        SaveBoard(progress);
        this->_minigameProgressController->SaveMinigameProgress(this->Traits.MinigameType, progress);
    }
};
