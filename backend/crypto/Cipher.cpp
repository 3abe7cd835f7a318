#include "backend/crypto/Cipher.h"

#include <stdexcept>

#include "backend/crypto/Aes.h"
#include "engine/core/Console.h"
#include "foundation/util/Base64.h"

namespace
{
template <class Work>
std::optional<std::string> WarnOnFailure(Work work)
{
    try
    {
        return work();
    }
    catch (const std::exception& exception)
    {
        Console::Warning(exception.what());
        return std::nullopt;
    }
}
}

std::optional<std::string> Cipher::Encrypt(std::string_view source, Bytes iv, Bytes key)
{
    return WarnOnFailure([&]
    {
        const auto* bytes = reinterpret_cast<const uint8_t*>(source.data());
        return EncodeBase64(Aes::Encrypt({bytes, source.size()}, key, iv));
    });
}

std::optional<std::string> Cipher::Decrypt(std::string_view encodedText, Bytes iv, Bytes key)
{
    return WarnOnFailure([&]
    {
        const auto bytes = DecodeBase64(encodedText);
        if (!bytes)
            throw std::runtime_error("the enciphered text is not base64");
        const auto plain = Aes::Decrypt(*bytes, key, iv);
        return std::string(plain.begin(), plain.end());
    });
}
