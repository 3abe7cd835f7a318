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

std::string& Folder()
{
    static std::string folder = FolderBesideProgram();
    return folder;
}
} // namespace

std::string Assets::Path(std::string_view name)
{
    return Folder() + "/" + std::string(name);
}

void Assets::SetFolder(std::string folder)
{
    Folder() = std::move(folder);
}

bool Assets::ReadText(std::string_view name, std::string& text)
{
    if (ReadFile(Path(name), text))
        return true;
    Console::Error("The file \"" + std::string(name) + "\" is missing among the assets");
    return false;
}
