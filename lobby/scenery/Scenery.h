#pragma once
#include <map>
#include <vector>

#include "lobby/scenery/LobbySpineSkeletonController.h"

class Box2DBodyInteractionController;

// The island: ground and sea, and everything that grows or stands on it.
struct Scenery
{
    Ref<LobbySpineSkeletonController> Animations;
    Ref<Box2DBodyInteractionController> Interactions;
};

Scenery AddScenery(SceneObject& parent);
