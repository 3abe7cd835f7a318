#pragma once
#include <string>

namespace solitaire
{
// A drawing of the table or of what stands around it.
inline std::string TablePicture(const std::string& name) { return "MinigameSolitaire/Table/" + name; }
} // namespace solitaire
