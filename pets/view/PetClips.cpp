#include "pets/view/PetClips.h"

namespace
{
// Down and up again, on its feet.
ClipTrack Breathe(std::initializer_list<float> times)
{
    constexpr float HalfBreath = 0.9f;
    constexpr Vector2 BreathedOut{1.015f, 0.975f};
    constexpr Vector2 OnItsFeet{0, PetClips::FeetDepth * (BreathedOut.y - 1)};
    ClipTrack pet{.Part = "Pet", .Place = {{0, {}}}, .Scale = {{0, {1, 1}}}};
    for (const float time : times)
    {
        pet.Scale.insert(pet.Scale.end(), {{time + HalfBreath, BreathedOut}, {time + 2 * HalfBreath, {1, 1}}});
        pet.Place.insert(pet.Place.end(), {{time + HalfBreath, OnItsFeet}, {time + 2 * HalfBreath, {}}});
    }
    return pet;
}

ClipTrack Blink(const char* eye, std::initializer_list<float> times)
{
    ClipTrack track{.Part = eye};
    for (const float time : times)
        track.Scale.insert(track.Scale.end(), {{time, {1, 1}}, {time + 0.06f, {1.08f, 0.08f}}, {time + 0.16f, {1, 1}}});
    return track;
}

ClipTrack Wag(float time)
{
    return {.Part = "Tail", .Turn = {{time, 0}, {time + 0.15f, 7}, {time + 0.35f, -5}, {time + 0.55f, 6},
                                     {time + 0.75f, -4}, {time + 1, 0}}};
}

ClipTrack Twitch(const char* ear, float time, float angle)
{
    return {.Part = ear, .Turn = {{time, 0}, {time + 0.08f, angle}, {time + 0.2f, 0}, {time + 0.28f, angle * 0.6f},
                                  {time + 0.4f, 0}}};
}
} // namespace

const Clip& PetClips::Idle()
{
    static const Clip clip{{.Name = "Idle",
                            .Length = 7.2f,
                            .IsLooping = true,
                            .Tracks = {Breathe({0, 1.8f, 3.6f, 5.4f}),
                                       Blink("EyeLeft", {1.1f, 3.9f, 4.15f, 6.5f}),
                                       Blink("EyeRight", {1.1f, 3.9f, 4.15f, 6.5f}),
                                       Wag(2.4f),
                                       Twitch("EarRight", 5.2f, -6)}}};
    return clip;
}
