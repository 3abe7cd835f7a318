#pragma once
#include "engine/core/Event.h"
#include "minigames/arcade/shell/CupShuffle.h"
#include "minigames/arcade/shell/MinigameShellLevelGeneratorController.h"

class AudioController;

// Shows who hides where, lowers the cups and mixes them; then it tells which one the player taps.
class MinigameShellCupShuffleController : public Component
{
public:
    // Set by the scene.
    Ref<Camera> _gameCamera;
    Ref<MinigameShellLevelGeneratorController> _table;

    Event<MinigameShellCupController&> OnCupSelected;

    void StartCupShufflingSequence(int moveCount, Callback<> onComplete);
    void OpenCup(MinigameShellCupController& cup);
    void OpenAllCups();
    void StartDetectCup(); // under the finger

protected:
    void OnCreate() override;

private:
    Routine ShuffleCups(int moveCount);
    void StartCloseAllCups();
    void StartMove();
    void StartTravel(MinigameShellCupController& cup, const CupTravel& travel);
    bool IsAnyCupMoving() const;

    Ref<AudioController> _audioController;
    Callback<> _onShuffled;
};
