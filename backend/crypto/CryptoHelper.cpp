#include "backend/crypto/CryptoHelper.h"

#include <algorithm>
#include <array>
#include <openssl/evp.h>
#include <stdexcept>

#include "backend/crypto/Aes.h"
#include "backend/crypto/Secrets.h"
#include "foundation/util/Base64.h"
#include "foundation/util/Utf8.h"

namespace
{
struct DerivedKey
{
    std::array<uint8_t, 48> bytes;

    DerivedKey()
    {
        const auto& password = Secrets::Get().legacyPassword;
        const auto& salt = Secrets::Get().legacySalt;
        if (password.empty() || salt.empty())
            throw std::runtime_error("the settings hold no password and salt for texts of earlier versions");
        PKCS5_PBKDF2_HMAC_SHA1(password.data(), static_cast<int>(password.size()), salt.data(),
                               static_cast<int>(salt.size()), 1000, bytes.size(), bytes.data());
    }
    Aes::Bytes Key() const { return Aes::Bytes(bytes).first(32); }
    Aes::Bytes Iv() const { return Aes::Bytes(bytes).last(16); }
};

void AppendUnit(std::vector<uint8_t>& bytes, uint32_t unit)
{
    bytes.push_back(unit & 255);
    bytes.push_back(unit >> 8);
}

std::vector<uint8_t> ToUtf16(std::string_view text)
{
    std::vector<uint8_t> bytes;
    for (const uint32_t character : DecodeUtf8(text))
    {
        if (character >= 0x10000)
        {
            AppendUnit(bytes, 0xD800 + ((character - 0x10000) >> 10));
            AppendUnit(bytes, 0xDC00 + ((character - 0x10000) & 0x3FF));
        }
        else
            AppendUnit(bytes, character);
    }
    return bytes;
}

std::string FromUtf16(const std::vector<uint8_t>& bytes)
{
    std::u32string characters;
    for (size_t i = 0; i + 1 < bytes.size(); i += 2)
    {
        const uint32_t unit = bytes[i] | bytes[i + 1] << 8;
        const bool isSecondHalf = unit >= 0xDC00 && unit < 0xE000 && !characters.empty() &&
                                  characters.back() >= 0xD800 && characters.back() < 0xDC00;
        if (isSecondHalf)
            characters.back() = 0x10000 + ((characters.back() - 0xD800) << 10) + (unit - 0xDC00);
        else
            characters += unit;
    }
    return EncodeUtf8(characters);
}
}

std::string CryptoHelper::Decrypt(std::string_view textToDecrypt)
{
    // Plus signs were turned into blanks on some ways.
    std::string base64(textToDecrypt);
    std::replace(base64.begin(), base64.end(), ' ', '+');

    const auto bytes = DecodeBase64(base64);
    if (!bytes)
        throw std::runtime_error("the text is not base64");
    const DerivedKey derived;
    return FromUtf16(Aes::Decrypt(*bytes, derived.Key(), derived.Iv()));
}

std::string CryptoHelper::Encrypt(std::string_view textToEncrypt)
{
    const DerivedKey derived;
    return EncodeBase64(Aes::Encrypt(ToUtf16(textToEncrypt), derived.Key(), derived.Iv()));
}
