#include "engine/data/Assets.h"

#include <filesystem>

#include "engine/data/Files.h"

namespace
{
std::string FolderBesideProgram()
{
    std::error_code ignored;
    return std::filesystem::read_symlink("/proc/self/exe", ignored).parent_path() / "assets";
}
} // namespace

std::string Assets::Path(std::string_view name)
{
    static const std::string folder = FolderBesideProgram();
    return folder + "/" + std::string(name);
}

bool Assets::ReadText(std::string_view name, std::string& text)
{
    if (ReadFile(Path(name), text))
        return true;
    Console::Error("The file \"" + std::string(name) + "\" is missing among the assets");
    return false;
}
