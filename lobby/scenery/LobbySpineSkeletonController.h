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

    void PrepareSkeletonAnimations(); // again: from the beginning

protected:
    void OnStart() override { PrepareSkeletonAnimations(); }

private:
    Routine OpenTrees();
    Routine OpenOneByOne(const Players* players, float firstWait, float wait);
    Routine OpenWaves();

    std::vector<RoutineHandle> _routines;
};
