#include <algorithm>

#include "engine/core/LowerCase.h"
#include "foundation/util/Serializer.h"
#include "pets/offers/EggOffer.h"
#include "tools/backend_server/operations/Operations.h"
#include "tools/backend_server/rules/Crystals.h"
#include "tools/backend_server/rules/InventedPlayers.h"
#include "tools/backend_server/rules/PetMaker.h"
#include "tools/backend_server/wire/Encoding.h"

namespace
{
struct PetAnswer : BaseAnswer
{
    PetDTO pet;

    using BaseAnswer::BaseAnswer;
    explicit PetAnswer(PetDTO pet) : pet(std::move(pet)) {}
    RECORD_FIELDS_AFTER(BaseAnswer, pet)
};

struct PetRequest
{
    std::string petId;
    std::string petName;
    RECORD_FIELDS(petId, petName)
};

PetAnswer GetPet(const Caller& caller, const PetRequest& request)
{
    Player* const owner = caller.All.Find([&](Player& player) { return player.FindPet(request.petId) != nullptr; });
    return owner ? PetAnswer(*owner->FindPet(request.petId)) : PetAnswer(BadRequest);
}

PetAnswer ChangePetName(const Caller& caller, const PetRequest& request)
{
    PetDTO* const pet = caller.Me.FindPet(request.petId);
    if (!pet || request.petName.empty())
        return BadRequest;
    const std::string wanted = LowerCase(request.petName);
    const auto isTaken = [&](const PetDTO& other) { return &other != pet && other.nameLowerCase == wanted; };
    const auto hasTaken = [&](const Player& player)
    {
        return std::any_of(player.pets.begin(), player.pets.end(), isTaken);
    };
    if (caller.All.Find(hasTaken))
        return PetNameAlreadyExist;
    pet->name = request.petName;
    pet->nameLowerCase = wanted;
    return PetAnswer(*pet);
}

struct EquippedPet
{
    std::string equippedPetId;
    RECORD_FIELDS(equippedPetId)
};

struct EquippedPetAnswer : BaseAnswer
{
    std::string equippedPetId;
    RECORD_FIELDS_AFTER(BaseAnswer, equippedPetId)
};

EquippedPetAnswer SetEquippedPetId(const Caller& caller, const EquippedPet& request)
{
    const bool isMine = caller.Me.FindPet(request.equippedPetId);
    if (isMine)
        caller.Me.equippedPetId = request.equippedPetId;
    return {isMine ? Ok : BadRequest, caller.Me.equippedPetId};
}

// Eggs.

struct EggRequest
{
    int32_t petEggType = 0;
    RECORD_FIELDS(petEggType)
};

struct EggAnswer : BaseAnswer
{
    int32_t petEggType = 0;
    int32_t coinAmount = 0;
    int32_t collectedCoinAmount = 0;
    std::shared_ptr<PetDTO> pet;
    RECORD_FIELDS_AFTER(BaseAnswer, petEggType, coinAmount, collectedCoinAmount, pet)
};

EggAnswer OpenEgg(const Caller& caller, const EggRequest& request)
{
    const auto egg = static_cast<PetEggTypes>(request.petEggType);
    const int32_t price = EggOffer::Of(egg).Price;
    const ReturnCode code = price > 0 ? Crystals::Pay(caller.Me, price) : BadRequest;
    std::shared_ptr<PetDTO> pet;
    if (code == Ok)
    {
        caller.Me.Own(PetMaker::Hatch(egg));
        pet = std::make_shared<PetDTO>(caller.Me.pets.back());
    }
    const CrystalBalance balance(caller.Me);
    return {code, request.petEggType, balance.coinAmount, balance.collectedCoinAmount, pet};
}

// Lists. The ways to sort are the game's: it sorts again what it gets.

constexpr int PetsOnPage = 12;

struct PageRequest
{
    int32_t petInventorySortMode = 0;
    std::string startAfterPetId;
    std::string endBeforePetId;
    RECORD_FIELDS(petInventorySortMode, startAfterPetId, endBeforePetId)
};

struct PageAnswer : BaseAnswer
{
    int32_t petInventorySortMode = 0;
    std::vector<PetDTO> petInventory;
    RECORD_FIELDS_AFTER(BaseAnswer, petInventorySortMode, petInventory)
};

bool IsRarer(const PetDTO& a, const PetDTO& b)
{
    return a.star != b.star ? a.star > b.star : a.createdTimestamp < b.createdTimestamp;
}

bool IsNewer(const PetDTO& a, const PetDTO& b)
{
    return a.createdTimestamp != b.createdTimestamp ? a.createdTimestamp > b.createdTimestamp : a.star > b.star;
}

std::vector<PetDTO> Sorted(std::vector<PetDTO> pets, int32_t sortMode)
{
    std::stable_sort(pets.begin(), pets.end(), sortMode == 0 ? IsRarer : IsNewer);
    return pets;
}

int PlaceOf(const std::vector<PetDTO>& pets, const std::string& petId)
{
    const auto found = std::find_if(pets.begin(), pets.end(), [&](const PetDTO& pet) { return pet.petId == petId; });
    return static_cast<int>(found - pets.begin());
}

PageAnswer Page(const PageRequest& request, const std::vector<PetDTO>& pets, int from, int to)
{
    if (from >= to)
        return {AllPetInventoryAlreadyReturned, request.petInventorySortMode};
    return {{}, request.petInventorySortMode, {pets.begin() + from, pets.begin() + to}};
}

PageAnswer PageAfter(const Caller& caller, const PageRequest& request)
{
    const auto pets = Sorted(caller.Me.pets, request.petInventorySortMode);
    const int count = static_cast<int>(pets.size());
    const int from = request.startAfterPetId.empty() ? 0 : PlaceOf(pets, request.startAfterPetId) + 1;
    return Page(request, pets, from, std::min(from + PetsOnPage, count));
}

PageAnswer PageBefore(const Caller& caller, const PageRequest& request)
{
    const auto pets = Sorted(caller.Me.pets, request.petInventorySortMode);
    const int to = PlaceOf(pets, request.endBeforePetId);
    return Page(request, pets, std::max(to - PetsOnPage, 0), to);
}

struct LeaderboardAnswer : BaseAnswer
{
    std::string base64Leaderboard;
    RECORD_FIELDS_AFTER(BaseAnswer, base64Leaderboard)
};

std::string InBinaryForm(const std::vector<PetDTO>& pets)
{
    int size = Serializer::ShortSize + 1; // The last text wants a byte after it.
    for (const PetDTO& pet : pets)
        size += pet.GetTotalBufferSize();
    std::vector<uint8_t> bytes(static_cast<size_t>(size));
    Serializer serializer(SerializationMode::Write, bytes);
    int written = serializer.WriteShort(static_cast<int16_t>(pets.size()));
    for (const PetDTO& pet : pets)
        written += pet.Serialize(serializer);
    return {bytes.begin(), bytes.begin() + written};
}

LeaderboardAnswer GetPetLeaderboard(const Caller& caller, const NoFields&)
{
    constexpr size_t Places = 100;
    std::vector<PetDTO> pets = InventedPlayers::BestPets();
    for (const Player& player : caller.All.List())
        pets.insert(pets.end(), player.pets.begin(), player.pets.end());
    pets = Sorted(pets, 0);
    pets.resize(std::min(pets.size(), Places));
    return {{}, ToBase64(InBinaryForm(pets))};
}
}

void AddPets(Operations& operations)
{
    operations.Add("user/getPet", &GetPet);
    operations.Add("user/changePetNameWithCheck", &ChangePetName);
    operations.Add("user/setEquippedPetId", &SetEquippedPetId);
    operations.Add("user/openEggV2", &OpenEgg);
    operations.Add("user/getPetInventoryForwardWithPagination", &PageAfter);
    operations.Add("user/getPetInventoryBackwardWithPagination", &PageBefore);
    operations.Add("user/getPetLeaderboardV2", &GetPetLeaderboard);
}
