#pragma once
#include <array>
#include <deque>

#include "engine/core/Event.h"
#include "engine/input/Collider.h"
#include "engine/pool/ObjectPool.h"
#include "engine/render/Camera.h"
#include "minigames/arcade/flap/course/PipeSetController.h"

class MinigameFlapPetController;

// Lays the course ahead of the camera while the pet flies: pipe sets with a crystal in each gap, and after every
// fifth a run of crystals without pipes. What falls behind goes back to the pool.
class MinigameFlapLevelGeneratorController : public Component
{
public:
    // Set by the scene.
    Ref<Camera> _gameCamera;
    Ref<SceneObject> _pipeSetContainer;
    Ref<SceneObject> _crystalContainer;
    std::array<Ref<SceneObject>, 2> _grounds;

    Event<> OnBonusLevelStarted;
    Event<> OnBonusLevelFinished;

    void SetPet(Ref<MinigameFlapPetController> pet); // whose crystals it takes away
    void ResetLevelGeneration();                     // to an empty course
    void PrepareFirstPipeSetSpawnPosition();         // ahead of the pet

    void SetPrepareLevelGenerationStatus(bool isOn) { _prepareLevelGenerationStatus = isOn; } // ground, recycling
    void SetLevelGenerationStatus(bool isOn) { _levelGenerationStatus = isOn; }               // pipes and crystals

    // The sets that stand, and those to come.
    void SetWideGaps(bool areWide);
    void SetInvisiblePipes(bool areInvisible); // and the pet flies through them

    const std::deque<Pooled<PipeSetController>>& ActivePipeSets() const { return _activePipeSetList; } // oldest first

protected:
    void OnCreate() override;
    void OnUpdate() override;

private:
    void MoveGroundAhead();
    void RecycleWhatFellBehind();
    bool IsDue(Vector2 place) const;
    float DrawHeight(float aboveGround, float belowTop) const;

    void PlacePipeSets();
    void PlacePipeSet();
    bool HasReached(const PipeSetController& pipeSet) const;
    float Gap() const;

    void StartBonusLevel();
    void PlaceBonusLevelCrystals();
    void FinishBonusLevel();

    void PlaceCrystal(const Template& crystal, Vector2 place);
    void TakeCrystalAway(const Ref<SceneObject>& crystal);

    Ref<MinigameFlapPetController> _pet;
    Subscription _crystalSubscription;
    std::deque<Pooled<PipeSetController>> _activePipeSetList;
    std::deque<Pooled<Collider>> _activeCrystalObjectList;

    bool _prepareLevelGenerationStatus = false;
    bool _levelGenerationStatus = false;
    bool _usePowerupPipeDistance = false;
    bool _invisiblePipesStatus = false;

    int _spawnedPipeSetCount = 0;
    bool _isPipeSpawnStarted = false; // since the last run of crystals
    Vector2 _lastSpawnPosition;       // of a pipe set
    Vector2 _currentSpawnPosition;

    bool _isBonusLevelActive = false;
    int _remainingBonusLevelCrystalSpawnCount = 0;
    Vector2 _lastBonusLevelCrystalSpawnPosition;
    Vector2 _currentBonusLevelCrystalSpawnPosition;
};
