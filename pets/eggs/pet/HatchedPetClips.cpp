#include "pets/eggs/pet/HatchedPetClips.h"

#include "pets/view/PetClips.h"

namespace
{
// A pet that is squeezed or stretched stays on its feet, unless it jumps.
struct Stance
{
    float Time;
    float Width;
    float Height;
    float Jump = 0;
    Ease By = Ease::InOutSine;
};

ClipTrack Stand(std::initializer_list<Stance> stances)
{
    ClipTrack track{.Part = "Pet"};
    for (const Stance& stance : stances)
    {
        track.Scale.push_back({stance.Time, {stance.Width, stance.Height}, stance.By});
        track.Place.push_back({stance.Time, {0, PetClips::FeetDepth * (stance.Height - 1) + stance.Jump}, stance.By});
    }
    return track;
}
} // namespace

const Clip& HatchedPetClips::AppearFromEgg()
{
    static const Clip clip{{.Name = "AppearFromEgg",
                            .Length = 1.3f,
                            .Tracks = {Stand({{0, 0.35f, 0.35f, 1.4f},
                                              {0.13f, 1.18f, 1.14f, 0.3f, Ease::OutCubic},
                                              {0.25f, 0.95f, 0.96f},
                                              {0.36f, 1, 1},
                                              {0.5f, 1, 1},
                                              // It gathers itself, and jumps out of its silhouette.
                                              {0.7f, 1.12f, 0.84f},
                                              {0.82f, 0.93f, 1.12f, 0.3f, Ease::OutQuad},
                                              {0.92f, 0.97f, 1.05f, 0.75f, Ease::OutQuad},
                                              {1.05f, 1, 1.02f, 0, Ease::InQuad},
                                              {1.12f, 1.09f, 0.89f, 0, Ease::OutQuad},
                                              {1.3f, 1, 1}})},
                            .Events = {{0, AppearStart}, {0.74f, RevealStart}}}};
    return clip;
}
