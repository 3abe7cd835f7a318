#include "engine/data/Files.h"

#include <cerrno>
#include <cstdio>
#include <cstring>
#include <fcntl.h>
#include <filesystem>
#include <fstream>
#include <iterator>
#include <sys/file.h>
#include <sys/stat.h>
#include <unistd.h>

#include "engine/core/Console.h"

namespace
{
bool WriteAll(int file, std::string_view text)
{
    while (!text.empty())
    {
        const ssize_t count = write(file, text.data(), text.size());
        if (count < 0 && errno != EINTR)
            return false;
        text.remove_prefix(count < 0 ? 0 : static_cast<std::size_t>(count));
    }
    return true;
}

// On the disk itself, not only in the system's memory.
bool WriteToDisk(const std::string& path, std::string_view text)
{
    const int file = open(path.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC, 0600);
    if (file < 0)
        return false;
    const bool isWritten = WriteAll(file, text) && fsync(file) == 0;
    return close(file) == 0 && isWritten;
}

// Under a second name, so that there is one under its own at every moment.
bool KeepOldFile(const std::string& path, const std::string& name)
{
    if (access(path.c_str(), F_OK) != 0)
        return true;
    unlink(name.c_str());
    if (link(path.c_str(), name.c_str()) == 0)
        return true;
    return std::rename(path.c_str(), name.c_str()) == 0; // some systems know no second names
}

// New names in a folder reach the disk with the folder.
void SyncFolder(const std::filesystem::path& folder)
{
    const int file = open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
    if (file < 0)
        return;
    fsync(file);
    close(file);
}
} // namespace

bool ReadFile(const std::string& path, std::string& text)
{
    std::ifstream file(path, std::ios::binary);
    if (!file)
        return false;
    file.seekg(0, std::ios::end);
    const auto size = file.tellg();
    if (size <= 0) // what the system writes while it is read tells no size
    {
        file.clear();
        file.seekg(0);
        text.assign(std::istreambuf_iterator<char>(file), {});
        return !file.bad();
    }
    text.resize(static_cast<std::size_t>(size));
    file.seekg(0);
    file.read(text.data(), size);
    text.resize(static_cast<std::size_t>(file.gcount()));
    return !file.bad();
}

bool ReplaceFile(const std::string& path, std::string_view text, const std::string& keepOldAs)
{
    const std::string newFile = path + ".new";
    const bool isDone = WriteToDisk(newFile, text) &&
                        (keepOldAs.empty() || KeepOldFile(path, keepOldAs)) &&
                        std::rename(newFile.c_str(), path.c_str()) == 0;
    if (!isDone)
    {
        Console::Error("\"" + path + "\" can't be written: " + std::strerror(errno));
        return false;
    }
    SyncFolder(std::filesystem::absolute(path).parent_path());
    return true;
}

void MakePrivateFolder(const std::string& folder)
{
    const mode_t usual = umask(077);
    std::error_code ignored;
    std::filesystem::create_directories(folder, ignored);
    umask(usual);
}

bool TakeFolder(const std::string& folder)
{
    MakePrivateFolder(folder);
    const int lock = open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
    // Who has it may just be ending: a script starts the next game at once.
    for (int tries = 0; tries < 200; ++tries)
    {
        if (flock(lock, LOCK_EX | LOCK_NB) == 0 || errno != EWOULDBLOCK)
            return true; // `lock` stays open until the program ends.
        usleep(10'000);
    }
    close(lock);
    Console::Error("The game is running already. With --data DIR another one starts in a folder of its own.");
    return false;
}
