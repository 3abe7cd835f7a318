#pragma once
#include <csignal>
#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <stdexcept>
#include <string>
#include <vector>

#include <fcntl.h>
#include <sys/wait.h>
#include <unistd.h>

#include "engine/testing/TemporaryFolder.h"
#include "engine/data/Assets.h"

// The stand-in back end, for a test alone: with no players yet, at a port of its own. It ends with the
// test, also when that crashes. tools/backend_server/README.md tells of its faults and its log.
class BackendServerProcess
{
public:
    BackendServerProcess() { Start(); }
    ~BackendServerProcess() { Kill(); }
    BackendServerProcess(const BackendServerProcess&) = delete;

    const std::string& Address() const { return _address; } // "http://127.0.0.1:40123/"

    // For AppSettings::Load: the sample, changed to what the game needs to talk to this server.
    std::string SettingsFile() const { return _folder.Path() + "/backend/settings.json"; }

    // From the next request on, in place of the faults there were.
    void Spoil(const std::string& faults) const
    {
        // Under another name first: the server must not find half a file.
        std::ofstream(_folder.Path() + "/backend/faults.new") << faults << "\n";
        std::filesystem::rename(_folder.Path() + "/backend/faults.new", _folder.Path() + "/backend/faults");
    }

    // A line of JSON for each request that came, or just for those to this path.
    std::vector<std::string> Requests(const std::string& path = "") const
    {
        std::vector<std::string> requests;
        std::ifstream log(_folder.Path() + "/backend/requests.log");
        for (std::string line; std::getline(log, line);)
            if (path.empty() || line.starts_with(R"({"path":")" + path + '"'))
                requests.push_back(line);
        return requests;
    }

    void Kill()
    {
        if (_process > 0)
        {
            kill(_process, SIGKILL);
            waitpid(_process, nullptr, 0);
        }
        _process = 0;
    }

    // After Kill: with the same players at the same address. Without a time: the real one. A time that is
    // given stands still.
    void Start(double utcSeconds = 0, int utcOffsetSeconds = 0)
    {
        std::vector<std::string> command{Assets::Path("../tools/backend_server"), "--data", _folder.Path(), "--settings",
                                         _address.empty() ? Assets::Path("settings.sample.json") : SettingsFile()};
        if (!_address.empty())
        {
            const size_t port = _address.rfind(':') + 1;
            command.insert(command.end(), {"--port", _address.substr(port, _address.rfind('/') - port)});
        }
        if (utcSeconds > 0)
            command.insert(command.end(),
                           {"--time", std::to_string(utcSeconds), "--utc-offset", std::to_string(utcOffsetSeconds)});
        // Another test may have taken the port meanwhile, for a connection of its own.
        for (int tries = 0; !Run(command); ++tries)
        {
            if (tries == 40)
                throw std::runtime_error("The stand-in back end doesn't start. Is it built? " + command[0]);
            usleep(50'000);
        }
    }

private:
    // Until it has said its address: then it listens. False when it has ended instead.
    bool Run(std::vector<std::string>& command)
    {
        int words[2];
        if (pipe2(words, O_CLOEXEC) != 0)
            throw std::runtime_error("No pipe to the server");
        std::vector<char*> arguments;
        for (std::string& word : command)
            arguments.push_back(word.data());
        arguments.push_back(nullptr);
        _process = fork();
        if (_process == 0)
        {
            dup2(words[1], STDOUT_FILENO);
            execv(arguments[0], arguments.data());
            _exit(127);
        }
        close(words[1]);
        _address.clear();
        for (char letter; read(words[0], &letter, 1) == 1 && letter != '\n';)
            _address += letter;
        close(words[0]);
        if (_address.empty())
            Kill();
        return !_address.empty();
    }

    TemporaryFolder _folder;
    std::string _address;
    pid_t _process = 0;
};
