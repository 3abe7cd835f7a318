#include "engine/app/Device.h"

#include <SDL.h>
#include <algorithm>
#include <filesystem>
#include <fstream>
#include <sys/utsname.h>

#include "engine/core/Console.h"
#include "engine/core/Format.h"
#include "engine/core/LowerCase.h"

namespace
{
std::string dataFolder = ".";

std::string FirstLine(const std::string& path)
{
    std::ifstream file(path);
    std::string line;
    std::getline(file, line);
    return line;
}

// From lines such as PRETTY_NAME="Debian GNU/Linux 12 (bookworm)".
std::string SystemName()
{
    const std::string start = "PRETTY_NAME=\"";
    std::ifstream file("/etc/os-release");
    for (std::string line; std::getline(file, line);)
        if (line.starts_with(start) && line.ends_with('"'))
            return line.substr(start.size(), line.size() - start.size() - 1) + ", ";
    return "";
}

// Takes a text that SDL has allocated.
std::string TakeText(char* text)
{
    const std::string copy = text ? text : "";
    SDL_free(text);
    return copy;
}

bool IsWebAddress(const std::string& address)
{
    const std::string start = LowerCase(address.substr(0, 8));
    const auto isInvisible = [](unsigned char c) { return c <= ' ' || c == 127; };
    return (start.starts_with("http://") || start.starts_with("https://")) &&
           std::none_of(address.begin(), address.end(), isInvisible);
}
} // namespace

std::string Device::Model()
{
    const std::string product = FirstLine("/sys/class/dmi/id/product_name");
    utsname kernel{};
    uname(&kernel);
    return product.empty() ? kernel.machine : product;
}

std::string Device::System()
{
    utsname kernel{};
    uname(&kernel);
    return SystemName() + kernel.sysname + " " + kernel.release;
}

std::string Device::Language()
{
    SDL_Locale* locales = SDL_GetPreferredLocales();
    const std::string language = locales && locales[0].language ? locales[0].language : "";
    SDL_free(locales);
    return language.size() == 2 ? language : "en"; // "C" is no language
}

float Device::DotsPerInch()
{
    float dotsPerInch = 0;
    return SDL_GetDisplayDPI(0, &dotsPerInch, nullptr, nullptr) == 0 && dotsPerInch > 0 ? dotsPerInch : 160;
}

const std::string& Device::DataFolder()
{
    return dataFolder;
}

void Device::SetDataFolder(const std::string& folder)
{
    std::error_code ignored;
    dataFolder = std::filesystem::absolute(folder, ignored).lexically_normal();
}

std::string Device::SystemDataFolder(const std::string& appName)
{
    return TakeText(SDL_GetPrefPath("", appName.c_str()));
}

int64_t Device::FreeStorageMegabytes()
{
    std::error_code unknown; // then the answer is huge
    return static_cast<int64_t>(std::filesystem::space(dataFolder, unknown).available / (1024 * 1024));
}

bool Device::OpenLink(const std::string& address)
{
    if (!IsWebAddress(address))
    {
        Console::Error("\"" + address + "\" is no web address and isn't opened");
        return false;
    }
    // Hands the address to the system as one argument, without a shell.
    return SDL_OpenURL(address.c_str()) == 0;
}

void Device::Vibrate(float strength, float sharpness, float seconds)
{
    Console::Log(Format("Vibration: strength {0:0.##}, sharpness {1:0.##}, {2:0.##} s", strength, sharpness, seconds));
}
