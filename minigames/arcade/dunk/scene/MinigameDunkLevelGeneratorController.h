#pragma once
#include "engine/pool/ObjectPool.h"
#include "minigames/arcade/dunk/court/MinigameDunkHoopController.h"
#include "minigames/arcade/dunk/scene/DunkLevels.h"

class Visual;

// Builds the levels: their hoops, which wait behind the walls, and the light in the hall.
class MinigameDunkLevelGeneratorController : public Component
{
public:
    // Set by the scene.
    Ref<Visual> _backgroundRenderer;

    void PrepareLevelGeneration(int level);
    void DestroyLevelGeneration();

    // In the order in which they are shown.
    std::vector<Ref<MinigameDunkHoopController>> GetInstantiatedHoopList() const;

protected:
    void OnCreate() override;

private:
    void ChooseBackground();
    void SpawnHoop(const DunkLevels::Hoop& hoop);

    DunkLevels _levels;
    std::vector<Pooled<MinigameDunkHoopController>> _instantiatedHoopList;
};
