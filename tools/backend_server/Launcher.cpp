#include "tools/backend_server/Launcher.h"

#include <algorithm>
#include <cerrno>
#include <csignal>
#include <cstdio>
#include <cstdlib>
#include <cstring>
#include <filesystem>
#include <stdexcept>

#include <sys/prctl.h>
#include <unistd.h>

#include "tools/backend_server/BackendServer.h"
#include "tools/backend_server/GameSettings.h"
#include "tools/backend_server/StandIn.h"

namespace
{
using Arguments = std::vector<std::string>;

Arguments::const_iterator Find(const Arguments& game, const std::string& option)
{
    const auto found = std::find(game.begin(), game.end(), option);
    return found == game.end() || found + 1 == game.end() ? game.end() : found;
}

std::string Value(const Arguments& game, const std::string& option)
{
    const auto found = Find(game, option);
    return found == game.end() ? "" : found[1];
}

std::string Take(Arguments& game, const std::string& option)
{
    const std::string value = Value(game, option);
    if (const auto found = Find(game, option); found != game.end())
        game.erase(found, found + 2);
    return value;
}

// Where the game keeps its data when it isn't told.
std::string UsualDataFolder()
{
    const char* const data = std::getenv("XDG_DATA_HOME");
    const char* const home = std::getenv("HOME");
    return (data ? std::string(data) : std::string(home ? home : ".") + "/.local/share") + "/tovaro";
}

void ServeUntilParentEnds(StandIn& server, const EnvelopeSecrets& secrets, pid_t parent)
{
    prctl(PR_SET_PDEATHSIG, SIGTERM);
    if (getppid() != parent) // it has ended already
        _exit(0);
    for (const int wishToEnd : {SIGINT, SIGHUP})
        std::signal(wishToEnd, SIG_IGN); // The game has a last word to say.
    server.Run(secrets);
}

// It listens when this returns: the game never comes too early.
void StartServer(GameSettings& settings, const std::string& folder)
{
    StandIn server(folder);
    const auto secrets = EnvelopeSecrets::New();
    server.AddTo(settings);
    settings.UseSecrets(secrets);
    const pid_t parent = getpid();
    const pid_t child = fork();
    if (child < 0)
        throw std::runtime_error(std::string("The back end can't be started: ") + std::strerror(errno));
    if (child == 0)
        ServeUntilParentEnds(server, secrets, parent);
}

[[noreturn]] void Become(Arguments& game)
{
    std::vector<char*> arguments;
    for (std::string& argument : game)
        arguments.push_back(argument.data());
    arguments.push_back(nullptr);
    execv(arguments[0], arguments.data());
    throw std::runtime_error(game[0] + ": " + std::strerror(errno));
}
}

void Launcher::Play(std::vector<std::string> game)
{
    if (std::find(game.begin(), game.end(), "--help") != game.end())
    {
        std::puts("--backend URL plays with the server at this address, --backend none without any.");
        std::fflush(stdout);
        Become(game);
    }
    const std::string backend = Take(game, "--backend");
    std::string settingsFile = Take(game, "--settings");
    if (settingsFile.empty())
        settingsFile = std::filesystem::path(game[0]).parent_path() / "assets/settings.sample.json";
    const std::string data = Value(game, "--data");
    const std::string folder = BackendServer::TakeFolderIn(data.empty() ? UsualDataFolder() : data);
    std::filesystem::remove(folder + "/requests.log"); // It tells of this game alone.

    GameSettings settings(settingsFile);
    if (backend.empty())
        StartServer(settings, folder);
    else if (backend == "none")
        settings.UseNoServer();
    else
        settings.UseServer(backend);
    settings.Write(folder + "/settings.json");
    game.insert(game.end(), {"--settings", folder + "/settings.json"});
    Become(game);
}
