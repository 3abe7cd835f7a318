#pragma once
#include <cstdint>
#include <optional>
#include <span>
#include <string>
#include <string_view>

// Enciphers what travels to the back end, the lobby and the chat: AES-256 in base64. A failure is a
// warning in the console and no answer; nothing is thrown.
class Cipher
{
public:
    using Bytes = std::span<const uint8_t>;

    static std::optional<std::string> Encrypt(std::string_view source, Bytes iv, Bytes key);
    static std::optional<std::string> Decrypt(std::string_view encodedText, Bytes iv, Bytes key);
};
