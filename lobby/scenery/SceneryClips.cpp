#include "lobby/scenery/SceneryClips.h"

const Clip& SceneryClips::TreeSways()
{
    static const Clip clip{{.Name = "idle_01", .Length = 4.6f, .IsLooping = true, .Tracks = {
        {.Part = "", .Turn = {{0, 0}, {1.2f, 1.1f}, {2.4f, 0}, {3.5f, -0.9f}, {4.6f, 0}},
                     .Scale = {{0, {1, 1}}, {1.2f, {0.995f, 1.01f}}, {2.4f, {1, 1}}, {4.6f, {1, 1}}}}}}};
    return clip;
}

const Clip& SceneryClips::TreeSwaysSlowly()
{
    static const Clip clip{{.Name = "idle_02", .Length = 6.2f, .IsLooping = true, .Tracks = {
        {.Part = "", .Turn = {{0, 0}, {1.5f, -0.8f}, {3.4f, 0.7f}, {4.9f, -0.3f}, {6.2f, 0}}}}}};
    return clip;
}

const Clip& SceneryClips::PlantSways()
{
    static const Clip clip{{.Name = "idle_01", .Length = 3.4f, .IsLooping = true, .Tracks = {
        {.Part = "", .Turn = {{0, 0}, {0.9f, 1.6f}, {1.7f, 0}, {2.6f, -1.4f}, {3.4f, 0}}}}}};
    return clip;
}

const Clip& SceneryClips::PlantIsPushed()
{
    static const Clip clip{{.Name = "impact_02", .Length = 0.7f, .Tracks = {
        {.Part = "", .Turn = {{0.08f, 9}, {0.22f, -7}, {0.36f, 5}, {0.5f, -2}, {0.7f, 0}},
                     .Scale = {{0.08f, {1.06f, 0.92f}}, {0.24f, {0.97f, 1.05f}}, {0.45f, {1.01f, 0.99f}}, {0.7f, {1, 1}}}}}}};
    return clip;
}

const Clip& SceneryClips::WaveRolls()
{
    static const Clip clip{{.Name = "wave_continuous_idle02", .Length = 5, .IsLooping = true, .Tracks = {
        {.Part = "", .Place = {{0, {}}, {2.5f, {0.25f, 0.05f}}, {5, {}}},
                     .Alpha = {{0, 0.55f}, {2.5f, 1}, {5, 0.55f}}}}}};
    return clip;
}

const Clip& SceneryClips::WavePasses()
{
    static const Clip clip{{.Name = "wave_once", .Length = 4, .Tracks = {
        {.Part = "", .Place = {{0, {}}, {4, {0.9f, 0.1f}}},
                     .Alpha = {{0, 0}, {1.2f, 0.9f}, {2.8f, 0.9f}, {4, 0}}}}}};
    return clip;
}
