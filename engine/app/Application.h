#pragma once
#include <string>

#include "engine/app/CommandLine.h"
#include "engine/core/Callback.h"

// What a game tells the engine about itself.
struct ApplicationSetup
{
    std::string title;
    std::string dataFolderName;              // below the system's place for saved data
    Callback<CommandLine&> addOptions;       // further ones of the game; optional
    Callback<const CommandLine&> openScene;  // the first one, when the engine runs
};

class Application
{
public:
    // Runs the game from its first frame until it is closed. The result is the program's.
    static int Run(int argumentCount, char** arguments, const ApplicationSetup& setup);

    static void Quit(); // after this frame
};
