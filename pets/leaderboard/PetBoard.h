#pragma once
#include <optional>
#include <string_view>
#include <vector>

#include "backend/records/PetDTO.h"

// The strongest pets of all players, the one with the most stars first.
using PetBoard = std::vector<SharedPet>;

// From the text in which the back end sends it: base64 of a 16-bit count and as many pets in their binary
// form. Pets with the same stars keep their order. Nothing when any of it is broken.
std::optional<PetBoard> ReadPetBoard(std::string_view base64Leaderboard);
