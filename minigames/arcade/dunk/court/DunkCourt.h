#pragma once
#include "engine/scene/SceneObject.h"

// The court, in world units: as wide on every screen, with its middle in that of the screen. The pictures have 148
// units of a canvas to one of the world.
struct DunkCourt
{
    static constexpr float HalfWidth = 3.45f;
    static constexpr float LowestRim = -0.9f;
    static constexpr float HighestRim = 2;

    // What is drawn in front of what.
    enum Order
    {
        Portals,
        HoopBacks,
        BallTrail,
        Ball,
        HoopFronts,
        Effects,
        Sides, // over hoops that wait behind the walls
        Flipper
    };

    static constexpr float InWorld(float canvasUnits) { return canvasUnits / 148; }
    static constexpr float BallDiameter = 128.0f / 148;

    // Both walls, and a ceiling at this height.
    static void Build(SceneObject& scene, float ceiling);
};
