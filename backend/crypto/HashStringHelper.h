#pragma once
#include <string>
#include <string_view>

// Signs what travels to and from the back end: digests, in lower-case hexadecimal digits, of the
// hash constant, the salt and the text, in this order.
class HashStringHelper
{
public:
    // A new random number for each request.
    static std::string GetSalt();

    static std::string GetSha1Hash(std::string_view input, std::string_view salt);
    static std::string GetSha256Hash(std::string_view input, std::string_view salt);

    // The letters of the given hash may be upper-case.
    static bool VerifySha1Hash(std::string_view input, std::string_view salt, std::string_view hash);
    static bool VerifySha256Hash(std::string_view input, std::string_view salt, std::string_view hash);
};
