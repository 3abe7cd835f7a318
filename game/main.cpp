/*
 * Starts the program: it describes the game to Application::Run, which takes over from there. One
 * callback adds the options of the command line, the other opens the first scene once these have
 * been read.
 */
#include "backend/requests/ConnectivityProbe.h"
#include "engine/app/Application.h"
#include "engine/app/Device.h"
#include "engine/scene/Scenes.h"
#include "foundation/registry/GameConstants.h"
#include "game/StarterScene.h"
#include "minigames/arcade/jump/scene/JumpOptions.h"
#include "minigames/blockpuzzle/scene/BlockPuzzleOptions.h"
#include "minigames/solitaire/SROptions.h"
#include "plugins/providers/ServiceJournal.h"

int main(int argumentCount, char** arguments)
{
    ApplicationSetup game;
    game.title = "Tovaro";
    game.dataFolderName = "tovaro";
    game.addOptions = [](CommandLine& options)
    {
        options.AddSwitch("--offline", "plays as if there were no network", [] { ConnectivityProbe::Set(false); });
        SROptions::AddTo(options);
        BlockPuzzleOptions::AddTo(options);
        JumpOptions::AddTo(options);
        // Every start leads through these two; after them they would only begin it again.
        std::erase(options.SceneNames, GameConstants::TOKEN_SCENE_NAME_GAME_LOADER);
        std::erase(options.SceneNames, GameConstants::TOKEN_SCENE_NAME_STARTER);
    };
    game.openScene = [](const CommandLine& options)
    {
        // The journal is opened before the first scene loads, so that it is ready for whatever the
        // scenes report.
        ServiceJournal::Open(Device::DataFolder() + "/services.log");
        // Has to be set before the load below, because StarterScene::Fill reads it while building.
        // An empty name means the usual first game.
        StarterScene::OtherFirstScene = options.Scene;
        Scenes::Load(GameConstants::TOKEN_SCENE_NAME_GAME_LOADER);
    };
    return Application::Run(argumentCount, arguments, game);
}
