#include <openssl/sha.h>

#include <cwctype>
#include <locale.h>
#include <stdexcept>

#include "engine/app/Device.h"
#include "foundation/util/Base64.h"
#include "foundation/util/CommonUtil.h"
#include "foundation/util/Utf8.h"

namespace
{
constexpr std::string_view UpperDigits = "0123456789ABCDEF";
constexpr std::string_view LowerDigits = "0123456789abcdef";

std::string ToHex(std::span<const uint8_t> bytes, std::string_view digits, std::string_view separator = "")
{
    std::string hex;
    for (uint8_t byte : bytes)
    {
        if (!hex.empty())
            hex += separator;
        (hex += digits[byte >> 4]) += digits[byte & 15];
    }
    return hex;
}

int DigitValue(char digit)
{
    if (digit >= '0' && digit <= '9')
        return digit - '0';
    if (digit >= 'a' && digit <= 'f')
        return digit - 'a' + 10;
    if (digit >= 'A' && digit <= 'F')
        return digit - 'A' + 10;
    throw std::invalid_argument("This is no hexadecimal digit.");
}

std::span<const uint8_t> BytesOf(std::string_view text)
{
    return {reinterpret_cast<const uint8_t*>(text.data()), text.size()};
}

// Letters of every script, whatever the language of the device.
locale_t Letters()
{
    static const locale_t letters = newlocale(LC_CTYPE_MASK, "C.UTF-8", nullptr);
    return letters;
}

bool IsLower(char32_t character)
{
    return iswlower_l(static_cast<wint_t>(character), Letters());
}

char32_t ToUpper(char32_t character)
{
    return static_cast<char32_t>(towupper_l(static_cast<wint_t>(character), Letters()));
}
} // namespace

std::string CommonUtil::ConvertByteArrayToBase64(std::span<const uint8_t> convertByteArray)
{
    return EncodeBase64(convertByteArray);
}

std::string CommonUtil::ConvertStringToBase64(std::string_view convertString)
{
    return EncodeBase64(convertString);
}

std::string CommonUtil::ConvertStringToHex(std::string_view convertString, TextEncoding encoding)
{
    const std::string text = encoding == TextEncoding::ASCII ? ToAscii(convertString) : std::string(convertString);
    return ToHex(BytesOf(text), UpperDigits);
}

std::string CommonUtil::ConvertHexToString(std::string_view hexInput, TextEncoding encoding)
{
    const auto bytes = ConvertHexToByteArray(hexInput);
    const std::string text(bytes.begin(), bytes.end());
    return encoding == TextEncoding::ASCII ? ToAscii(text) : EncodeUtf8(DecodeUtf8(text));
}

std::string CommonUtil::ConvertByteArrayToHex(std::span<const uint8_t> convertByteArray)
{
    return ToHex(convertByteArray, UpperDigits, "-");
}

std::vector<uint8_t> CommonUtil::ConvertHexToByteArray(std::string_view hexInput)
{
    if (hexInput.size() % 2 != 0)
        throw std::invalid_argument("Hexadecimal digits come in pairs.");

    std::vector<uint8_t> bytes;
    bytes.reserve(hexInput.size() / 2);
    for (size_t i = 0; i < hexInput.size(); i += 2)
        bytes.push_back(static_cast<uint8_t>(DigitValue(hexInput[i]) * 16 + DigitValue(hexInput[i + 1])));
    return bytes;
}

std::string CommonUtil::ComputeSha256Hash(std::string_view input)
{
    uint8_t digest[SHA256_DIGEST_LENGTH];
    SHA256(BytesOf(input).data(), input.size(), digest);
    return ToHex(digest, LowerDigits);
}

std::string CommonUtil::GenerateSha256NonceFromRawNonce(std::string_view rawNonce)
{
    return ComputeSha256Hash(rawNonce);
}

std::string CommonUtil::GenerateRandomString(int length)
{
    constexpr std::string_view alphabet = "0123456789ABCDEFGHIJKLMNOPQRSTUVXYZabcdefghijklmnopqrstuvwxyz-._";

    std::string text;
    while (static_cast<int>(text.size()) < length)
        if (const uint64_t byte = Entropy::Next() & 255; byte < alphabet.size())
            text += alphabet[byte];
    return text;
}

bool CommonUtil::AreStringsEqualCompletely(std::string_view a, std::string_view b)
{
    return a == b;
}

std::string CommonUtil::UppercaseFirst(std::string_view s)
{
    auto characters = DecodeUtf8(s);
    if (!characters.empty())
        characters[0] = ToUpper(characters[0]);
    return EncodeUtf8(characters);
}

std::string CommonUtil::UppercaseEveryFirst(std::string_view s)
{
    auto characters = DecodeUtf8(s);
    for (size_t i = 0; i < characters.size(); ++i)
        if (i == 0 || characters[i - 1] == U' ')
            characters[i] = ToUpper(characters[i]);
    return EncodeUtf8(characters);
}

std::string CommonUtil::SplitCamelCase(std::string_view str)
{
    const auto characters = DecodeUtf8(str);
    const auto isLower = [&](size_t i) { return i < characters.size() && IsLower(characters[i]); };

    std::u32string words;
    for (size_t i = 0; i < characters.size(); ++i)
    {
        const bool beginsAfterWord = i > 0 && isLower(i - 1) && !isLower(i);
        const bool beginsAfterCapitals = i > 0 && !isLower(i - 1) && !isLower(i) && isLower(i + 1);
        if (beginsAfterWord || beginsAfterCapitals)
            words += U' ';
        words += characters[i];
    }
    return EncodeUtf8(words);
}

TrackerTypes CommonUtil::GetTrackerTypeEnumValueFromString(std::string_view trackerType)
{
    if (trackerType == "Organic")
        return TrackerTypes::Organic;
    if (trackerType == "Google")
        return TrackerTypes::Google;
    if (trackerType == "Facebook")
        return TrackerTypes::Facebook;
    return TrackerTypes::None;
}

std::string CommonUtil::GetCurrentPlatform()
{
    return "android";
}

std::string CommonUtil::GetSystemLanguage()
{
    return Device::Language();
}

std::string CommonUtil::GetMinigameNameFromMinigameType(MinigameTypes minigameType)
{
    switch (minigameType)
    {
    case MinigameTypes::Zivivar: return "zazuzoz";
    case MinigameTypes::ZuzAriro: return "zuz_ariro";
    case MinigameTypes::RudezeZod: return "rudeze_zod";
    default: return "";
    }
}
