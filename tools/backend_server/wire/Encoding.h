#pragma once
#include <optional>
#include <span>
#include <string>
#include <string_view>

std::string ToBase64(std::string_view bytes);
std::optional<std::string> FromBase64(std::string_view base64);

std::string ToHex(std::string_view bytes); // lower case
std::optional<std::string> FromHex(std::string_view digits);

std::string RandomBytes(int count);

// What is kept of a password or token: who reads the file can't sign in with it.
std::string PasswordHash(const std::string& password, const std::string& email);
std::string TokenHash(const std::string& token);
