#pragma once
#include <cstdint>
#include <span>
#include <vector>

// AES-256 in CBC mode with PKCS7 padding. Throws std::runtime_error when the key hasn't 32 bytes, the
// initialisation vector hasn't 16, or the padding of a deciphered text is wrong.
class Aes
{
public:
    using Bytes = std::span<const uint8_t>;

    static std::vector<uint8_t> Encrypt(Bytes plain, Bytes key, Bytes iv);
    static std::vector<uint8_t> Decrypt(Bytes enciphered, Bytes key, Bytes iv);
};
