#include "pets/inventory/PagedPetList.h"

#include <algorithm>

namespace
{
int PagesOf(int petsCount)
{
    return (petsCount + PagedPetList::PetsPerPage - 1) / PagedPetList::PetsPerPage;
}
} // namespace

void PagedPetList::SetOwned(int totalPetsCount, bool isFreeBronzeEggClaimable)
{
    _ownedCount = totalPetsCount;
    _isStartingPetKeptBack = isFreeBronzeEggClaimable;
    _totalCount = std::max(0, _isStartingPetKeptBack ? totalPetsCount - 1 : totalPetsCount);
}

std::string PagedPetList::TotalCountText() const
{
    return std::to_string(_totalCount) + (_totalCount < 2 ? " Pet" : " Pets");
}

// Pages are counted with the pet that is kept back, since the back end hands it out like all others.
void PagedPetList::Fill(const std::vector<SharedPet>& fetchedPets)
{
    const int fetchedCount = static_cast<int>(fetchedPets.size());
    _maxPage = PagesOf(_ownedCount);
    _currentPage = fetchedCount < _ownedCount ? PagesOf(fetchedCount) : _maxPage;
    _lastPetId = fetchedPets.empty() ? "" : fetchedPets.back()->petId;

    _pets = fetchedPets;
    const auto hasOneStar = [](const SharedPet& pet) { return pet->star == 1; };
    const auto startingPet = std::find_if(_pets.begin(), _pets.end(), hasOneStar);
    if (_isStartingPetKeptBack && startingPet != _pets.end())
        _pets.erase(startingPet);
}

SharedPet PagedPetList::At(int index) const
{
    return index >= 0 && index < Count() ? _pets[index] : nullptr;
}

bool PagedPetList::AsksForNextPage(int shownIndex)
{
    const int page = (shownIndex + AsksAtIndex) / PetsPerPage + 1;
    if (shownIndex % PetsPerPage != AsksAtIndex || _currentPage >= std::min(page, _maxPage))
        return false;
    _currentPage = page;
    return true;
}

std::string NameOf(PetInventorySortModes sortMode)
{
    return sortMode == PetInventorySortModes::Latest ? "Latest" : "Rarity";
}

PetInventorySortModes OtherOrder(PetInventorySortModes sortMode)
{
    return sortMode == PetInventorySortModes::Rarity ? PetInventorySortModes::Latest : PetInventorySortModes::Rarity;
}
