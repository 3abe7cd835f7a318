// The stand-in back end. README.md tells how to start it.
#include <csignal>
#include <cstdint>
#include <cstdio>
#include <exception>
#include <stdexcept>
#include <string>
#include <vector>

#include <sys/prctl.h>

#include "engine/core/ParseNumber.h"
#include "engine/core/Time.h"
#include "tools/backend_server/BackendServer.h"
#include "tools/backend_server/GameSettings.h"
#include "tools/backend_server/Launcher.h"
#include "tools/backend_server/StandIn.h"

namespace
{
constexpr const char* Usage =
    "backend_server --data DIR [--settings FILE] [--port N] [--time SECONDS] [--utc-offset SECONDS]\n"
    "backend_server --play GAME [--backend URL or none] [OPTIONS OF THE GAME]\n";

struct Options
{
    std::string DataFolder;
    std::string SettingsFile;
    int Port = 0;
};

template <class T>
T Number(const std::string& text)
{
    if (const auto number = ParseNumber<T>(text))
        return *number;
    throw std::runtime_error("Not a number that fits here: " + text);
}

bool Read(const std::vector<std::string>& arguments, Options& options)
{
    for (size_t i = 0; i + 1 < arguments.size(); i += 2)
    {
        const std::string& value = arguments[i + 1];
        if (arguments[i] == "--data")
            options.DataFolder = value;
        else if (arguments[i] == "--settings")
            options.SettingsFile = value;
        else if (arguments[i] == "--port")
            options.Port = Number<uint16_t>(value);
        else if (arguments[i] == "--time")
            DeviceClock::Set(Number<double>(value));
        else if (arguments[i] == "--utc-offset")
            DeviceClock::SetUtcOffset(Number<int>(value));
        else
            return false;
    }
    return arguments.size() % 2 == 0 && !options.DataFolder.empty();
}

[[noreturn]] void Serve(const Options& options)
{
    prctl(PR_SET_PDEATHSIG, SIGTERM);
    const std::string folder = BackendServer::TakeFolderIn(options.DataFolder);

    StandIn server(folder, options.Port);
    GameSettings settings(options.SettingsFile);
    const EnvelopeSecrets secrets = settings.Secrets();
    server.AddTo(settings);
    settings.UseSecrets(secrets);
    settings.Write(folder + "/settings.json");

    std::printf("%s\n", server.Address().c_str());
    std::fflush(stdout);
    server.Run(secrets);
}
}

int main(int argumentCount, char** arguments)
try
{
    const std::vector<std::string> all(arguments + 1, arguments + argumentCount);
    if (all.size() >= 2 && all[0] == "--play")
        Launcher::Play({all.begin() + 1, all.end()});
    Options options;
    if (!Read(all, options))
    {
        std::fputs(Usage, stderr);
        return 2;
    }
    Serve(options);
}
catch (const std::exception& error)
{
    std::fprintf(stderr, "%s\n", error.what());
    return 1;
}
