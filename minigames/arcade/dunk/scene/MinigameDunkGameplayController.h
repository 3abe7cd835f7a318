#pragma once
#include "engine/core/Event.h"
#include "engine/pool/ObjectPool.h"
#include "engine/render/Camera.h"
#include "minigames/arcade/dunk/court/MinigameDunkHoopController.h"
#include "minigames/arcade/dunk/scene/DunkLevels.h"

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

    void PrepareGameplay(const std::vector<DunkLevels::Hoop>& hoops);
    void ShowFirstHoop() { ShowHoop(); }
    void ShowNextHoop(int dunkedHoopCount); // two at once, when a dunk counts twice
    void SetCheckBallDeathStatus(bool isChecking) { _checkBallDeathStatus = isChecking; }

    int CurrentHoopIndex() const { return _currentHoopIndex; }
    std::vector<Ref<MinigameDunkHoopController>> Hoops() const { return {_hoops.begin(), _hoops.end()}; }

protected:
    void OnCreate() override;
    void OnUpdate() override;

private:
    Pooled<MinigameDunkHoopController> SpawnHoop(const DunkLevels::Hoop& hoop);
    void ShowHoop(); // the current one

    std::vector<Pooled<MinigameDunkHoopController>> _hoops;
    int _currentHoopIndex = 0;
    bool _checkBallDeathStatus = false;
};
