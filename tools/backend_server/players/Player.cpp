/*
 * Looks up and changes what belongs to a single player: passwords, pets, power-ups and balances.
 * Lookups go through the vectors from the front and give null or false when nothing fits. Nothing
 * is saved here; the changes stay in memory until Players::Save.
 */
#include "tools/backend_server/players/Player.h"

#include <algorithm>
#include <limits>

#include "engine/core/LowerCase.h"
#include "tools/backend_server/wire/Encoding.h"

namespace
{
// A template so that it serves const and non-const players alike. The pointer leads into the
// vector and is no longer valid after Own has added a pet.
template <class Pets>
auto* FindIn(Pets& pets, const std::string& petId)
{
    const auto found = std::ranges::find(pets, petId, &PetDTO::petId);
    return found == pets.end() ? nullptr : &*found;
}
}

int32_t Sum(int32_t balance, int32_t change)
{
    // Added in 64 bits, so the sum can't overflow before it is clamped: 30 and -50 give 0.
    return static_cast<int32_t>(std::clamp<int64_t>(int64_t{balance} + change, 0, std::numeric_limits<int32_t>::max()));
}

bool Player::KnowsPassword(const std::string& password) const
{
    const std::string hash = PasswordHash(password, email);
    return std::find(passwordHashes.begin(), passwordHashes.end(), hash) != passwordHashes.end();
}

PetDTO* Player::FindPet(const std::string& petId)
{
    return FindIn(pets, petId);
}

const PetDTO* Player::EquippedPet() const
{
    return FindIn(pets, equippedPetId);
}

void Player::Own(PetDTO pet)
{
    // The pet's former userId and nameLowerCase are overwritten, so they always fit the new owner
    // and the name.
    pet.userId = userId;
    pet.nameLowerCase = LowerCase(pet.name);
    pets.push_back(std::move(pet));
}

// A batch begins with its newest game, which may have used what an older one brings: the amount is below 0 meanwhile.
void Player::ChangePowerUps(const std::vector<PowerUpAmount>& changes)
{
    // Types that the player doesn't have in powerUps are passed over.
    constexpr int64_t Most = std::numeric_limits<int32_t>::max();
    for (const PowerUpAmount& change : changes)
        for (PowerUpAmount& powerUp : powerUps)
            if (powerUp.powerUpType == change.powerUpType)
                powerUp.powerUpAmount = static_cast<int32_t>(
                    std::clamp(int64_t{powerUp.powerUpAmount} + change.powerUpAmount, -Most, Most));
}

void Player::ForgetAllButIdentity()
{
    // Starts from an empty player and copies what stays, so a field added to Player is forgotten
    // unless it is named here. isRegistered falls back to false.
    Player left;
    left.userId = userId;
    left.email = email;
    left.passwordHashes = passwordHashes;
    left.tokenHashes = tokenHashes;
    *this = left;
}
