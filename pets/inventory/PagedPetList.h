#pragma once
#include <string>
#include <vector>

#include "backend/records/PetDTO.h"

// The player's pets as a list shows them: page after page of the back end, each asked for when the
// middle of the last one comes into sight.
//
// While the free bronze egg can be claimed, the player already owns the pet that will hatch from it.
// It is kept back: neither counted nor shown.
class PagedPetList
{
public:
    static constexpr int PetsPerPage = 12;
    static constexpr int AsksAtIndex = 6; // of a page

    // Of the pets that the player owns.
    void SetOwned(int totalPetsCount, bool isFreeBronzeEggClaimable);
    int TotalCount() const { return _totalCount; } // to be shown in the end
    std::string TotalCountText() const;            // "1 Pet", "2 Pets"

    // A copy of what has been fetched so far, in the order to be shown.
    void Fill(const std::vector<SharedPet>& fetchedPets);
    void Clear() { _pets.clear(); }
    int Count() const { return static_cast<int>(_pets.size()); }
    SharedPet At(int index) const; // null: none

    // With this many pets fetched.
    bool NeedsFirstPage(int fetchedCount) const { return fetchedCount < PetsPerPage && fetchedCount < _totalCount; }

    // True once for every page, when this pet comes into sight.
    bool AsksForNextPage(int shownIndex);
    std::string LastPetId() const { return _lastPetId; } // after which the next page begins
    void StopPaging() { _currentPage = _maxPage; }

private:
    std::vector<SharedPet> _pets;
    std::string _lastPetId;
    int _ownedCount = 0;
    int _totalCount = 0;
    bool _isStartingPetKeptBack = false;
    int _maxPage = 0;
    int _currentPage = 0; // the last one that has come or been asked for
};

std::string NameOf(PetInventorySortModes sortMode);             // "Rarity", "Latest"
PetInventorySortModes OtherOrder(PetInventorySortModes sortMode);
