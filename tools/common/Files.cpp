#include "tools/common/Files.h"

#include <fstream>
#include <sstream>
#include <stdexcept>

#include <rapidjson/error/en.h>

std::string ReadFile(const std::filesystem::path& path)
{
    std::ifstream file(path, std::ios::binary);
    std::ostringstream content;
    content << file.rdbuf();
    if (!file)
        throw std::runtime_error("Can't read " + path.string());
    return std::move(content).str();
}

rapidjson::Document ReadJson(const std::filesystem::path& path)
{
    const std::string text = ReadFile(path);
    rapidjson::Document document;
    document.Parse<rapidjson::kParseFullPrecisionFlag>(text.data(), text.size());
    if (document.HasParseError())
        throw std::runtime_error(path.string() + ": " + rapidjson::GetParseError_En(document.GetParseError()) +
                                 " At character " + std::to_string(document.GetErrorOffset()));
    return document;
}

void WriteFile(const std::filesystem::path& path, std::string_view content)
{
    std::ofstream file(path, std::ios::binary);
    file.write(content.data(), static_cast<std::streamsize>(content.size()));
    file.close();
    if (!file)
        throw std::runtime_error("Can't write " + path.string());
}
