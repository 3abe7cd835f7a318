#pragma once
#include <optional>

#include "engine/core/Event.h"
#include "engine/pool/ObjectPool.h"
#include "engine/render/Camera.h"
#include "engine/ui/Text.h"
#include "minigames/arcade/jump/course/JumpCourse.h"
#include "minigames/arcade/jump/platforms/PlatformItems.h"

// Sets up the course ahead of the camera, and clears away what has fallen below it.
class MinigameJumpLevelGeneratorController : public Component
{
public:
    // Set by the scene.
    Ref<Camera> _gameCamera;
    Ref<SceneObject> _platformContainer;
    std::function<int()> Score;
    Ref<Text> _levelGeneratorInfoText; // for developers, or none

    Event<> OnCoinGained;

    void PrepareStarterSpawnPositions();
    void GenerateLevelUntilScreenFills();
    void SetLevelGenerationStatus(bool isOn) { _levelGenerationStatus = isOn; }

    // The highest platform or spring on which the pet lands within this physics step, or none.
    Ref<PlatformController> FindLanding(const Body& pet) const;

    std::vector<Ref<PlatformController>> GetActivePlatformControllerList() const; // oldest first

protected:
    void OnCreate() override;
    void OnUpdate() override;

private:
    struct Placed
    {
        int number = 0;
        Pooled<PlatformController> platform;
        Pooled<BasePlatformItemController> item;
    };

    void WarmPools() const;
    void Spawn();
    void StartToMove(const PlannedPlatform& plan, PlatformController& platform);
    Pooled<BasePlatformItemController> SpawnItem(const PlannedPlatform& plan, PlatformController& platform);
    void TakeCoin(int number);
    void RemoveLowestPlatform();
    void Remove(int number);

    std::optional<JumpCourse> _course;
    std::vector<Placed> _activePlatformList; // oldest first
    bool _levelGenerationStatus = false;
};
