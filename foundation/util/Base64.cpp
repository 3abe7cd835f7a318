#include "foundation/util/Base64.h"

#include <array>

namespace
{
constexpr std::string_view Alphabet = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/";

constexpr std::array<int8_t, 256> Values = []
{
    std::array<int8_t, 256> values{};
    values.fill(-1);
    for (size_t i = 0; i < Alphabet.size(); ++i)
        values[static_cast<unsigned char>(Alphabet[i])] = static_cast<int8_t>(i);
    return values;
}();

bool IsBlank(char c)
{
    return c == ' ' || c == '\t' || c == '\r' || c == '\n';
}
} // namespace

std::string EncodeBase64(std::span<const uint8_t> bytes)
{
    std::string base64;
    base64.reserve((bytes.size() + 2) / 3 * 4);
    for (size_t i = 0; i < bytes.size(); i += 3)
    {
        const size_t count = std::min<size_t>(bytes.size() - i, 3);
        uint32_t group = bytes[i] << 16;
        group |= count > 1 ? bytes[i + 1] << 8 : 0;
        group |= count > 2 ? bytes[i + 2] : 0;
        for (size_t k = 0; k < 4; ++k)
            base64 += k <= count ? Alphabet[(group >> (18 - 6 * k)) & 63] : '=';
    }
    return base64;
}

std::string EncodeBase64(std::string_view text)
{
    return EncodeBase64(std::span(reinterpret_cast<const uint8_t*>(text.data()), text.size()));
}

std::optional<std::vector<uint8_t>> DecodeBase64(std::string_view base64)
{
    std::vector<uint8_t> bytes;
    bytes.reserve(base64.size() / 4 * 3);
    uint32_t group = 0;
    int digits = 0;
    int fills = 0;
    for (char c : base64)
    {
        if (IsBlank(c))
            continue;
        if (c == '=')
        {
            ++fills;
            continue;
        }
        const int value = Values[static_cast<unsigned char>(c)];
        if (value < 0 || fills > 0)
            return {};
        group = (group << 6) | static_cast<uint32_t>(value);
        if (++digits % 4 == 0)
            for (int shift : {16, 8, 0})
                bytes.push_back(static_cast<uint8_t>(group >> shift));
    }

    const int rest = digits % 4;
    if (fills > 2 || (rest + fills) % 4 != 0)
        return {};
    if (rest >= 2)
        bytes.push_back(static_cast<uint8_t>(group >> (rest == 3 ? 10 : 4)));
    if (rest == 3)
        bytes.push_back(static_cast<uint8_t>(group >> 2));
    return bytes;
}
