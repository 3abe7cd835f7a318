#include "lobby/scenery/LobbySpineSkeletonController.h"

#include "engine/core/Random.h"
#include "lobby/scenery/SceneryClips.h"

void LobbySpineSkeletonController::PrepareSkeletonAnimations()
{
    StartOpenTreeSkeletonAnimationsRespectively();
    StartOpenBushSkeletonAnimationsRespectively();
    StartOpenCornSkeletonAnimationsRespectively();
    StartOpenWaveSkeletonAnimationsRespectively();
    StartOpenMiscSkeletonAnimationsRespectively();
}

void LobbySpineSkeletonController::Restart(RoutineHandle& opening, Routine anew)
{
    opening.Stop();
    opening = StartRoutine(std::move(anew));
}

Routine LobbySpineSkeletonController::OpenTrees()
{
    co_await Seconds(0.04f);
    for (size_t i = 0; i < _treeSkeletonAnimations.size(); ++i)
    {
        const auto tree = _treeSkeletonAnimations[i];
        if (!tree)
            continue;
        tree->SetEnabled(true);
        tree->Play(Random::Value() < 0.5f ? SceneryClips::TreeSways() : SceneryClips::TreeSwaysSlowly());
        co_await Seconds(0.01f);
    }
}

Routine LobbySpineSkeletonController::OpenOneByOne(const Players* players, float firstWait, float wait)
{
    co_await Seconds(firstWait);
    for (size_t i = 0; i < players->size(); ++i)
    {
        if (!(*players)[i])
            continue;
        (*players)[i]->SetEnabled(true);
        co_await Seconds(wait);
    }
}

Routine LobbySpineSkeletonController::OpenWaves()
{
    co_await Seconds(0.4f);
    for (const auto& wave : _waveSkeletonAnimations)
        if (wave)
            wave->SetEnabled(true);
}
