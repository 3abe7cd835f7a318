#pragma once
#include <string>

#include "engine/data/RecordFields.h"

// The token that a simulated network gives its user. The back end's stand-in knows it.
inline SecretText ProofOf(const std::string& userId)
{
    return "proof-of-" + userId;
}
