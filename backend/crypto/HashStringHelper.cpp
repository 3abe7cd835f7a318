#include "backend/crypto/HashStringHelper.h"

#include <algorithm>
#include <cstdint>
#include <limits>
#include <openssl/evp.h>

#include "backend/crypto/Secrets.h"
#include "engine/core/Random.h"

namespace
{
// Made once for each algorithm: finding one costs far more than hashing a request.
class Hasher
{
public:
    explicit Hasher(const char* algorithm)
        : _algorithm(EVP_MD_fetch(nullptr, algorithm, nullptr)), _context(EVP_MD_CTX_new())
    {
    }

    std::string HexDigest(std::string_view text)
    {
        uint8_t digest[EVP_MAX_MD_SIZE];
        unsigned length = 0;
        EVP_DigestInit_ex2(_context, _algorithm, nullptr);
        EVP_DigestUpdate(_context, text.data(), text.size());
        EVP_DigestFinal_ex(_context, digest, &length);

        std::string hex;
        for (unsigned i = 0; i < length; i++)
        {
            hex += "0123456789abcdef"[digest[i] >> 4];
            hex += "0123456789abcdef"[digest[i] & 15];
        }
        return hex;
    }

private:
    EVP_MD* _algorithm;
    EVP_MD_CTX* _context;
};

std::string Joined(std::string_view input, std::string_view salt)
{
    std::string text = Secrets::Get().hashConstant;
    text += salt;
    text += input;
    return text;
}

bool IsSameHash(std::string_view digest, std::string_view hash)
{
    const auto isSameDigit = [](char a, char b) { return a == (b >= 'A' && b <= 'Z' ? b - 'A' + 'a' : b); };
    return std::equal(digest.begin(), digest.end(), hash.begin(), hash.end(), isSameDigit);
}
}

std::string HashStringHelper::GetSalt()
{
    return std::to_string(Random::Range(0, std::numeric_limits<int>::max()));
}

std::string HashStringHelper::GetSha1Hash(std::string_view input, std::string_view salt)
{
    static Hasher hasher("SHA1");
    return hasher.HexDigest(Joined(input, salt));
}

std::string HashStringHelper::GetSha256Hash(std::string_view input, std::string_view salt)
{
    static Hasher hasher("SHA256");
    return hasher.HexDigest(Joined(input, salt));
}

bool HashStringHelper::VerifySha1Hash(std::string_view input, std::string_view salt, std::string_view hash)
{
    return IsSameHash(GetSha1Hash(input, salt), hash);
}

bool HashStringHelper::VerifySha256Hash(std::string_view input, std::string_view salt, std::string_view hash)
{
    return IsSameHash(GetSha256Hash(input, salt), hash);
}
