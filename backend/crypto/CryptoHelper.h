#pragma once
#include <string>
#include <string_view>

// The form in which earlier versions stored the player's settings. Throws std::runtime_error when a
// text isn't of that form.
class CryptoHelper
{
public:
    static std::string Decrypt(std::string_view textToDecrypt);
    static std::string Encrypt(std::string_view textToEncrypt);
};
