#pragma once
#include "engine/core/Event.h"
#include "engine/render/Camera.h"
#include "minigames/arcade/dunk/court/MinigameDunkHoopController.h"

class MinigameDunkBallController;
class MinigameDunkFlipperController;

// The hoops of a level, one after the other, and whether the ball is still in play.
class MinigameDunkGameplayController : public Component
{
public:
    // Set by the scene.
    Ref<Camera> _gameCamera;
    Ref<::MinigameDunkBallController> MinigameDunkBallController;
    Ref<::MinigameDunkFlipperController> MinigameDunkFlipperController;

    Event<> OnAllHoopsDunked;
    Event<> OnBallDied;

    void PrepareGameplay(std::vector<Ref<MinigameDunkHoopController>> hoops);
    void ShowFirstHoop() { ShowHoop(); }
    void ShowNextHoop(int dunkedHoopCount); // two at once, when a dunk counts twice
    void SetCheckBallDeathStatus(bool isChecking) { _checkBallDeathStatus = isChecking; }

    int CurrentHoopIndex() const { return _currentHoopIndex; }
    const std::vector<Ref<MinigameDunkHoopController>>& GetInstantiatedHoopList() const { return _instantiatedHoopList; }

protected:
    void OnCreate() override;
    void OnUpdate() override;

private:
    void ShowHoop(); // the current one

    std::vector<Ref<MinigameDunkHoopController>> _instantiatedHoopList;
    int _currentHoopIndex = 0;
    bool _checkBallDeathStatus = false;
};
