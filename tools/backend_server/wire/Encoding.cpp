/*
 * Turns bytes into base64 or hex text and back, and makes random bytes and the hashes kept of
 * passwords and tokens. The two decoders are strict and answer malformed text with an empty
 * optional, which a caller can tell from empty bytes. Bytes travel in std::string, which may hold
 * zeros, and both hashes come out as hex.
 */
#include "tools/backend_server/wire/Encoding.h"

#include <algorithm>
#include <cctype>
#include <stdexcept>

#include <openssl/evp.h>
#include <openssl/rand.h>

namespace
{
const unsigned char* Bytes(std::string_view text)
{
    return reinterpret_cast<const unsigned char*>(text.data());
}
}

std::string ToBase64(std::string_view bytes)
{
    // One more than the text needs, for the zero that EVP_EncodeBlock appends: 4 bytes make 8
    // characters and take 9.
    std::string base64((bytes.size() + 2) / 3 * 4 + 1, '\0');
    const int size = EVP_EncodeBlock(reinterpret_cast<unsigned char*>(base64.data()), Bytes(bytes),
                                     static_cast<int>(bytes.size()));
    base64.resize(static_cast<size_t>(size));
    return base64;
}

std::optional<std::string> FromBase64(std::string_view base64)
{
    // The library forgives blanks around the text and counts the fill characters as bytes.
    const size_t end = base64.find_last_not_of('=') + 1;
    const size_t fill = base64.size() - end;
    const bool isClean = std::all_of(base64.begin(), base64.begin() + static_cast<std::ptrdiff_t>(end),
                                     [](unsigned char c) { return std::isalnum(c) || c == '+' || c == '/'; });
    if (!isClean || fill > 2 || base64.size() % 4 != 0)
        return {};
    std::string bytes(base64.size() / 4 * 3, '\0');
    if (EVP_DecodeBlock(reinterpret_cast<unsigned char*>(bytes.data()), Bytes(base64),
                        static_cast<int>(base64.size())) < 0)
        return {};
    // "QUI=" is decoded to 3 bytes, and its one fill character cuts them to the 2 of "AB".
    bytes.resize(bytes.size() - fill);
    return bytes;
}

std::string ToHex(std::string_view bytes)
{
    std::string digits;
    // Unsigned, so that bytes from 128 on don't turn into a negative index.
    for (const unsigned char byte : bytes)
    {
        digits += "0123456789abcdef"[byte >> 4];
        digits += "0123456789abcdef"[byte & 15];
    }
    return digits;
}

std::optional<std::string> FromHex(std::string_view digits)
{
    const auto isDigit = [](unsigned char c) { return std::isxdigit(c) != 0; };
    if (digits.size() % 2 != 0 || !std::all_of(digits.begin(), digits.end(), isDigit))
        return {};
    std::string bytes;
    // stoi can't throw here, since all characters were checked above.
    for (size_t i = 0; i < digits.size(); i += 2)
        bytes += static_cast<char>(std::stoi(std::string(digits.substr(i, 2)), nullptr, 16));
    return bytes;
}

std::string RandomBytes(int count)
{
    std::string bytes(static_cast<size_t>(count), '\0');
    if (RAND_bytes(reinterpret_cast<unsigned char*>(bytes.data()), count) != 1)
        throw std::runtime_error("The system gives no random numbers");
    return bytes;
}

// The email is the salt, so it has to come in exactly the same spelling each time. A change of the
// email or of the number of rounds gives another hash, and one kept from before no longer matches.
std::string PasswordHash(const std::string& password, const std::string& email)
{
    constexpr int Rounds = 10'000;
    unsigned char hash[32];
    PKCS5_PBKDF2_HMAC(password.data(), static_cast<int>(password.size()), Bytes(email), static_cast<int>(email.size()),
                      Rounds, EVP_sha256(), sizeof hash, hash);
    return ToHex({reinterpret_cast<char*>(hash), sizeof hash});
}

std::string TokenHash(const std::string& token)
{
    // Without a salt, the same token gives the same 64 digits each time.
    unsigned char hash[EVP_MAX_MD_SIZE];
    unsigned int size = 0;
    EVP_Digest(token.data(), token.size(), hash, &size, EVP_sha256(), nullptr);
    return ToHex({reinterpret_cast<char*>(hash), size});
}
