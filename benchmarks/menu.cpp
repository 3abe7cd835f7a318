// What a frame of the menu costs before the graphics driver sees it, for a player with 30 pets.
#include <cstdio>

#include "backend/account/UserController.h"
#include "benchmarks/Milliseconds.h"
#include "benchmarks/WholeGame.h"
#include "engine/app/FrameLoop.h"
#include "engine/scene/Scenes.h"
#include "foundation/registry/GameConstants.h"
#include "menu/strip/MenuUI.h"
#include "pets/generator/PetGeneratorController.h"

namespace
{
double now = 0;

double Run(int frames)
{
    return Milliseconds(frames, [] { FrameLoop::Run(now += 1.0 / 60); });
}

void GiveThirtyPets()
{
    const auto& controllers = *ControllerManager::Instance;
    for (int i = 1; i < 30; ++i)
        controllers.UserController->AddPetToPetInventory(controllers.PetGeneratorController->GenerateDefaultRandomPet());
    controllers.UserController->SetTotalPetsCount(30);
}
} // namespace

int main()
{
    constexpr int frames = 1200;
    const WholeGame wholeGame;
    Run(120);
    GiveThirtyPets();
    Scenes::Load(GameConstants::TOKEN_SCENE_NAME_MENU);
    Run(120);

    const char* names[] = {"store", "pets", "main page", "games", "ranks"};
    const auto menu = Scenes::Root().FindInChildren<MenuUI>();
    for (const MenuPages page : {MenuPages::MainMenu, MenuPages::StoreMenu, MenuPages::InventoryMenu, MenuPages::GamesMenu})
    {
        menu->SetCurrentMenuPage(page);
        Run(120);
        std::printf("%s: %.3f ms a frame\n", names[IndexOf(page)], Run(frames));
    }
    FrameLoop::Start({});
}
