/*
 * Makes a uniquely named folder below the system's temporary directory and deletes it with all its
 * contents on destruction.
 */
#pragma once
#include <cstdlib>
#include <filesystem>
#include <stdexcept>
#include <string>

// An empty folder that goes with its owner.
class TemporaryFolder
{
public:
    TemporaryFolder()
    {
        // mkdtemp writes over the six X in place, so _path names the real folder afterwards.
        if (!mkdtemp(_path.data()))
            throw std::runtime_error("There is no place for " + _path);
    }
    ~TemporaryFolder() { std::filesystem::remove_all(_path); }
    TemporaryFolder(const TemporaryFolder&) = delete;

    const std::string& Path() const { return _path; }

private:
    std::string _path = std::filesystem::temp_directory_path() / "test_XXXXXX";
};
