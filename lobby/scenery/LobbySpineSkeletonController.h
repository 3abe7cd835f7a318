#pragma once
#include <vector>

#include "engine/clips/ClipPlayer.h"

// Sets the scenery in motion, one thing after the other, so that nothing begins on the same frame and no two
// trees sway in step. All players are switched off in the scene.
class LobbySpineSkeletonController : public Component
{
public:
    using Players = std::vector<Ref<ClipPlayer>>;

    // Set by the scene.
    Players _treeSkeletonAnimations;
    Players _bushSkeletonAnimations;
    Players _cornSkeletonAnimations;
    Players _waveSkeletonAnimations;
    Players _miscSkeletonAnimations;

    void PrepareSkeletonAnimations(); // all groups; again: from the beginning
    void InitializeLobbySpineSkeletons() { PrepareSkeletonAnimations(); }

    void StartOpenTreeSkeletonAnimationsRespectively() { Restart(_trees, OpenTrees()); }
    void StartOpenBushSkeletonAnimationsRespectively() { Restart(_bushes, OpenOneByOne(&_bushSkeletonAnimations, 0.1f, 0.05f)); }
    void StartOpenCornSkeletonAnimationsRespectively() { Restart(_corn, OpenOneByOne(&_cornSkeletonAnimations, 0.1f, 0.05f)); }
    void StartOpenWaveSkeletonAnimationsRespectively() { Restart(_waves, OpenWaves()); }
    void StartOpenMiscSkeletonAnimationsRespectively() { Restart(_misc, OpenOneByOne(&_miscSkeletonAnimations, 0.4f, 0.1f)); }
    void StopOpenTreeSkeletonAnimationsRespectively() { _trees.Stop(); }
    void StopOpenBushSkeletonAnimationsRespectively() { _bushes.Stop(); }
    void StopOpenCornSkeletonAnimationsRespectively() { _corn.Stop(); }
    void StopOpenWaveSkeletonAnimationsRespectively() { _waves.Stop(); }
    void StopOpenMiscSkeletonAnimationsRespectively() { _misc.Stop(); }

protected:
    void OnStart() override { PrepareSkeletonAnimations(); }

private:
    void Restart(RoutineHandle& opening, Routine anew);
    Routine OpenTrees();
    Routine OpenOneByOne(const Players* players, float firstWait, float wait);
    Routine OpenWaves();

    // The openings that run.
    RoutineHandle _trees;
    RoutineHandle _bushes;
    RoutineHandle _corn;
    RoutineHandle _waves;
    RoutineHandle _misc;
};
