#include "pets/eggs/egg/EggClips.h"

#include "engine/core/Format.h"
#include "pets/offers/PetRarityTable.h"

namespace
{
constexpr float GlowStep = 0.3f;

// An egg that is cracked never rests for long.
constexpr float CrackLength = 12;
constexpr float ShiverPause = 1.3f;

std::vector<Key<Vector2>> Impact(float strength)
{
    return {{0.05f, {1 + 0.07f * strength, 1 - 0.1f * strength}, Ease::OutQuad},
            {0.16f, {1 - 0.04f * strength, 1 + 0.05f * strength}},
            {0.3f, {1, 1}}};
}

// Back and forth, ever less.
void Shake(std::vector<Key<float>>& turn, float begin, float degrees, int swings, float swing)
{
    for (int i = 0; i < swings; ++i)
    {
        const float share = 1 - static_cast<float>(i) / swings;
        turn.push_back({begin + swing * (i + 1), (i % 2 == 0 ? -degrees : degrees) * share});
    }
    turn.push_back({begin + swing * (swings + 1), 0});
}

std::vector<Key<float>> ShakeAndShiver(float degrees)
{
    std::vector<Key<float>> turn;
    Shake(turn, 0, degrees, 4, 0.06f);
    for (float time = ShiverPause; time < CrackLength - 1; time += ShiverPause)
    {
        turn.push_back({time, 0});
        Shake(turn, time, degrees * 0.5f, 5, 0.045f);
    }
    return turn;
}

// Small cracks, and larger ones.
Clip Crack(const std::string& name, const std::string& before, const std::string& crack, float strength, float degrees)
{
    return {{.Name = name,
             .Length = CrackLength,
             .Tracks = {{.Part = "Shell", .Turn = ShakeAndShiver(degrees), .Scale = Impact(strength)},
                        {.Part = "Crack", .Alpha = {{0, 1}}, .Sprite = {{0, before}, {0.04f, crack}}}}}};
}

// The egg jumps up, and somebody peeps out.
Clip Opening()
{
    std::vector<Key<Vector2>> lid{{0.05f, {0, 0}}, {0.2f, {3, 84}, Ease::OutCubic}, {0.36f, {2, 52}}, {0.46f, {2, 58}}};
    std::vector<Key<Vector2>> face{{0.05f, {0, -40}}, {0.3f, {0, 6}, Ease::OutCubic}, {0.42f, {0, 0}}};
    for (float time = ShiverPause; time < CrackLength - 1; time += ShiverPause)
    {
        // Down for a moment, and up again.
        lid.insert(lid.end(), {{time, {2, 58}},
                               {time + 0.12f, {1, 30}},
                               {time + 0.34f, {2, 66}, Ease::OutCubic},
                               {time + 0.46f, {2, 58}}});
        face.insert(
            face.end(),
            {{time, {0, 0}}, {time + 0.12f, {0, -26}}, {time + 0.34f, {0, 5}, Ease::OutCubic}, {time + 0.46f, {0, 0}}});
    }
    return {
        {.Name = "HighDamage",
         .Length = CrackLength,
         .Tracks = {{.Part = "Shell",
                     .Place = {{0.05f, {0, 0}}, {0.18f, {0, 46}, Ease::OutQuad}, {0.32f, {0, 0}, Ease::InQuad}},
                     .Turn = ShakeAndShiver(-6),
                     .Scale = {{0.05f, {1.1f, 0.86f}, Ease::OutQuad},
                               {0.16f, {0.94f, 1.08f}},
                               {0.32f, {1, 1}},
                               {0.37f, {1.08f, 0.9f}},
                               {0.5f, {1, 1}}}},
                    {.Part = "Whole", .Alpha = {{0, 0}}},
                    {.Part = "Inside", .Place = face, .Alpha = {{0, 1}}},
                    {.Part = "Bottom", .Alpha = {{0, 1}}},
                    {.Part = "Top", .Place = lid, .Turn = {{0.05f, 0}, {0.24f, 13}, {0.4f, 8}}, .Alpha = {{0, 1}}}}}};
}

// Where a piece is a moment after the explosion, seen from the egg's middle, and how it is turned and
// scaled there. It flies on in the same direction.
struct FlyingPiece
{
    std::string Part;
    Vector2 Place;
    float Turn;
    float Scale;
};
const FlyingPiece FlyingPieces[] = {
    {"Top", {155, 271}, -28, 0.82f},      {"Bottom", {-171, -237}, 34, 0.82f},   {"Piece1", {-228, 137}, 40, 0.69f},
    {"Piece2", {-86, 271}, -14, 0.62f},   {"Piece3", {26, 312}, -40, 0.62f},     {"Piece4", {223, -165}, -118, 0.77f},
    {"Piece5", {232, 81}, -74, 0.56f},    {"Piece6", {-234, -22}, 80, 0.62f},    {"Piece7", {-221, 343}, 20, 1.18f},
    {"Piece8", {155, -360}, -170, 1.08f}, {"Piece9", {-21, -319}, -190, 0.77f},
};

ClipTrack Fly(const FlyingPiece& piece, float begin)
{
    const bool isHalf = piece.Part == "Top" || piece.Part == "Bottom";
    const Vector2 start = piece.Part == "Top" ? Vector2{2, 58} : Vector2{};
    const float size = isHalf ? 1 : piece.Scale * 0.4f;
    return {.Part = piece.Part,
            .Place = {{0, start},
                      {begin, start},
                      {begin + 0.2f, piece.Place, Ease::OutCubic},
                      {begin + 0.8f, piece.Place * 3, Ease::InQuad}},
            .Turn = {{begin, 0},
                     {begin + 0.2f, piece.Turn, Ease::OutCubic},
                     {begin + 0.8f, piece.Turn * 2.4f, Ease::Linear}},
            .Scale = {{begin, {size, size}}, {begin + 0.2f, {piece.Scale, piece.Scale}}},
            .Alpha = {{0, isHalf ? 1.0f : 0.0f, Ease::Linear}, {begin - 0.01f, isHalf ? 1.0f : 0.0f}, {begin, 1}}};
}

Clip Burst(PetRarityTitles rarity)
{
    const float explosion = EggClips::MomentOfExplosion(rarity);
    ClipContent clip{.Name = "FullDamage", .Length = explosion + 1.05f};

    // Whatever is inside pushes harder and harder.
    ClipTrack shell{.Part = "Shell"};
    constexpr float swing = 0.05f;
    int swings = 0;
    for (float time = swing; time < explosion - 0.1f; time += swing)
        shell.Turn.push_back({time, (++swings % 2 == 0 ? 1.0f : -1.0f) * (1.5f + 3.5f * time / explosion)});
    shell.Turn.push_back({explosion, 0});

    const int steps = static_cast<int>(rarity);
    for (int i = 0; i < steps; ++i)
    {
        const float begin = GlowStep * i;
        const float swell = 0.03f * (i + 1);
        shell.Scale.push_back({begin + 0.06f, {1 + swell, 1 + swell}, Ease::OutQuad});
        shell.Scale.push_back({begin + 0.22f, {1 + swell / 2, 1 + swell / 2}});
        const float end = i + 1 < steps ? begin + GlowStep + 0.08f : explosion;
        clip.Tracks.push_back({.Part = Format("Glow{0}", i + 1),
                               .Scale = {{0, {0.9f, 0.9f}},
                                         {begin, {0.9f, 0.9f}},
                                         {begin + 0.1f, {1.2f + swell, 1.2f + swell}, Ease::OutBack},
                                         {end, {1.1f + swell, 1.1f + swell}}},
                               .Alpha = {{0, 0}, {begin, 0}, {begin + 0.08f, 1}, {end - 0.08f, 1}, {end, 0}}});
        if (i > 0) // the tap itself has made the first
            clip.Events.push_back({begin, Format("egg_glow_{0}", i + 1)});
    }
    clip.Events.push_back({explosion, "egg_burst"});
    clip.Events.push_back({explosion, EggClips::Explosion});
    shell.Scale.push_back({explosion - 0.04f, {1.16f, 0.8f}, Ease::OutQuad});
    shell.Scale.push_back({explosion, {1, 1}, Ease::Linear});
    clip.Tracks.push_back(shell);

    clip.Tracks.push_back({.Part = "Whole", .Alpha = {{0, 0}}});
    clip.Tracks.push_back({.Part = "Inside", .Alpha = {{0, 1}, {explosion - 0.01f, 1}, {explosion, 0}}});
    clip.Tracks.push_back({.Part = "Aura", .Alpha = {{0, 1}, {explosion - 0.01f, 1}, {explosion, 0}}});
    clip.Tracks.push_back({.Part = "Shadow", .Alpha = {{0, 1}, {explosion - 0.01f, 1}, {explosion, 0}}});
    for (const FlyingPiece& piece : FlyingPieces)
        clip.Tracks.push_back(Fly(piece, explosion));
    return clip;
}
} // namespace

std::vector<Clip> EggClips::Idle()
{
    const std::vector<Key<float>> marks{{0, 0}, {0.12f, 0.85f}, {0.66f, 0.85f}, {0.84f, 0}};
    const Clip rock{
        {.Name = "Rock",
         .Length = 0.9f,
         .Tracks = {{.Part = "Shell", .Turn = {{0.12f, -4}, {0.34f, 4}, {0.56f, -3}, {0.74f, 2}, {0.9f, 0}}},
                    {.Part = "MarksLeft", .Alpha = marks},
                    {.Part = "MarksRight", .Alpha = marks}}}};
    const Clip hop{
        {.Name = "Hop",
         .Length = 0.85f,
         .Tracks = {
             {.Part = "Shell",
              .Place = {{0.16f, {0, 0}}, {0.34f, {0, 30}, Ease::OutQuad}, {0.5f, {0, 0}, Ease::InQuad}},
              .Scale = {{0.16f, {1.07f, 0.91f}},
                        {0.26f, {0.95f, 1.06f}},
                        {0.48f, {0.98f, 1.03f}},
                        {0.56f, {1.08f, 0.9f}},
                        {0.7f, {0.98f, 1.02f}},
                        {0.85f, {1, 1}}}},
             {.Part = "Shadow",
              .Scale = {{0.16f, {1, 1}}, {0.34f, {0.86f, 0.86f}, Ease::OutQuad}, {0.5f, {1, 1}, Ease::InQuad}}}}}};
    std::vector<Key<float>> knocks;
    Shake(knocks, 0, 2.5f, 5, 0.05f);
    knocks.push_back({0.55f, 0});
    Shake(knocks, 0.55f, -3.5f, 5, 0.05f);
    const Clip knock{
        {.Name = "Knock",
         .Length = 1,
         .Tracks = {
             {.Part = "Shell",
              .Turn = knocks,
              .Scale = {
                  {0.05f, {1.03f, 0.98f}}, {0.3f, {1, 1}}, {0.55f, {1, 1}}, {0.6f, {1.04f, 0.97f}}, {0.9f, {1, 1}}}}}}};
    return {rock, hop, knock};
}

std::map<EggDamageStates, Clip> EggClips::Cracks()
{
    return {{EggDamageStates::LowDamage, Crack("LowDamage", "eggs/egg_crack_1", "eggs/egg_crack_1", 1, 4)},
            {EggDamageStates::MediumDamage, Crack("MediumDamage", "eggs/egg_crack_1", "eggs/egg_crack_2", 1.4f, -6)},
            {EggDamageStates::HighDamage, Opening()}};
}

std::map<PetRarityTitles, Clip> EggClips::Bursts()
{
    std::map<PetRarityTitles, Clip> bursts;
    for (const PetRarityTitles rarity : AllRarities)
        bursts[rarity] = Burst(rarity);
    return bursts;
}

float EggClips::MomentOfExplosion(PetRarityTitles rarity)
{
    return GlowStep * static_cast<float>(rarity) + 0.1f;
}
