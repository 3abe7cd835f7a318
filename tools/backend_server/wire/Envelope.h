#pragma once
#include <array>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

struct EnvelopeSecrets
{
    std::array<uint8_t, 32> Key{};
    std::array<uint8_t, 16> Iv{};
    std::string HashConstant;

    static EnvelopeSecrets New();
    // Empty when one of the texts isn't what it should be.
    static std::optional<EnvelopeSecrets> Read(const std::string& hexKey, const std::string& hexIv,
                                               const std::string& hashConstant);
    std::string HexKey() const;
    std::string HexIv() const;
};

// What requests and answers travel in: JSON, as base64, enciphered, as base64 again, in a member of a
// second JSON; and a hash beside it. Written after the protocol's description, not after the game's code.
class Envelope
{
public:
    explicit Envelope(EnvelopeSecrets secrets) : _secrets(std::move(secrets)) {}

    struct Letter
    {
        std::string Text; // base64 of the JSON: what is hashed
        std::string Json;
    };
    std::optional<Letter> OpenRequest(const std::string& body) const;
    Letter Write(const std::string& json) const;
    std::string SealAnswer(const std::string& text) const;

    std::string Hash(const std::string& salt, const std::string& userId, const std::string& text) const;

    std::string Encipher(std::string_view text) const;
    std::optional<std::string> Decipher(std::string_view base64) const;

private:
    EnvelopeSecrets _secrets;
};
