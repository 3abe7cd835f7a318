// What a frame of the lobby costs before the graphics driver sees it: the island alone, then with fifty others who
// walk about on it.
#include <cstdio>

#include "benchmarks/Milliseconds.h"
#include "benchmarks/WholeGame.h"
#include "engine/app/FrameLoop.h"
#include "engine/core/Random.h"
#include "engine/scene/Scenes.h"
#include "foundation/registry/ControllerManager.h"
#include "foundation/registry/GameConstants.h"
#include "lobby/world/LobbyPlayers.h"
#include "pets/generator/PetGeneratorController.h"

namespace
{
double now = 0;

void Run(int frames)
{
    for (int i = 0; i < frames; ++i)
        FrameLoop::Run(now += 1.0 / 60);
}

// All are in sight.
std::vector<Ref<IslandPet>> AddOthers(const LobbyPlayers& players)
{
    std::vector<Ref<IslandPet>> others;
    for (size_t i = 0; i < LobbyPlayers::MostOthers; ++i)
    {
        others.push_back(Build<IslandPet>(IslandPetTemplate, *players._petParent));
        others.back()->Dress(LobbyPetDTO(*ControllerManager::Instance->PetGeneratorController->GenerateDefaultRandomPet()));
        others.back()->StandAt(players.Own()->Object().Position().XY());
    }
    return others;
}

// As the server would have it, ten times a second.
void Walk(const std::vector<Ref<IslandPet>>& others, Vector2 middle)
{
    constexpr float step = 0.2f;
    for (const auto& pet : others)
    {
        const Vector2 place = pet->Object().Position().XY();
        const Vector2 home = (middle - place) * 0.05f;
        pet->WalkTo(place + home + Vector2(Random::Range(-step, step), Random::Range(-step, step)));
    }
}
} // namespace

int main()
{
    constexpr int seconds = 20;
    const WholeGame wholeGame;
    Run(120);
    Scenes::Load(GameConstants::TOKEN_SCENE_NAME_LOBBY);
    Run(120);
    std::printf("the island: %.2f ms a frame\n", Milliseconds(seconds * 60, [] { Run(1); }));

    const LobbyPlayers& players = *Scenes::Root().FindInChildren<LobbyPlayers>();
    const auto others = AddOthers(players);
    const double tenth = Milliseconds(seconds * 10, [&]
    {
        Walk(others, players.Own()->Object().Position().XY());
        Run(6);
    });
    std::printf("with %zu others walking: %.2f ms\n", others.size(), tenth / 6);
    FrameLoop::Start({});
}
