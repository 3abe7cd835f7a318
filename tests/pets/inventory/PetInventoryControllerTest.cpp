#include "pets/inventory/PetInventoryController.h"

#include "backend/account/UserController.h"
#include "engine/testing/EngineFixture.h"
#include "foundation/log/SupportLogController.h"
#include "foundation/registry/ControllerManager.h"
#include "tests/pets/inventory/PagedBackEnd.h"

namespace
{
const SceneDefinition TestScene{"PetInventoryControllerTest", [](SceneObject& scene)
{
    const auto registry = scene.AddChild("Registry").Add<ControllerManager>();
    registry->Add(&ControllerManager::SupportLogController);
    registry->Add(&ControllerManager::UserController);
    registry->Add(&ControllerManager::PetInventoryController);
    registry->NetworkController = registry->Object().Add<PagedBackEnd>();
}};

class PetInventoryControllerTest : public EngineFixture
{
protected:
    void SetUp() override
    {
        EngineFixture::SetUp();
        Open("PetInventoryControllerTest");
        _inventory = ControllerManager::Instance->PetInventoryController;
        _backEnd = ControllerManager::Instance->NetworkController.As<PagedBackEnd>();
    }

    static SharedPet Pet(const char* id, float star, int createdTimestamp)
    {
        const auto pet = std::make_shared<PetDTO>();
        pet->petId = id;
        pet->star = star;
        pet->createdTimestamp = createdTimestamp;
        return pet;
    }

    // How the caller was answered.
    std::string Fetch(PetInventorySortModes sortMode, ReturnCodes returnCode = ReturnCodes::OK)
    {
        std::string result = "nothing";
        _inventory->GetPetInventoryForwardWithPagination(sortMode, "", [&](ReturnCodes code, const auto* answer)
        { result = NameOf(code) + (answer ? " and pets" : ""); });
        _backEnd->Answer(returnCode);
        return result;
    }

    std::string Pets(PetInventorySortModes sortMode) const
    {
        std::string ids;
        for (const auto& pet : _inventory->GetPetInventoryWithPagination(sortMode))
            ids += pet->petId;
        return ids;
    }

    Ref<PetInventoryController> _inventory;
    Ref<PagedBackEnd> _backEnd;
};
} // namespace

TEST_F(PetInventoryControllerTest, KeepsAListForEachOrder)
{
    _backEnd->Pets = {Pet("a", 2, 50), nullptr, Pet("b", 3, 50), Pet("c", 2, 40)};
    EXPECT_EQ(Fetch(PetInventorySortModes::Rarity), "OK and pets");
    EXPECT_EQ(Pets(PetInventorySortModes::Rarity), "bca"); // The older of equal ones first.
    EXPECT_EQ(Pets(PetInventorySortModes::Latest), "");
    EXPECT_EQ(Fetch(PetInventorySortModes::Latest), "OK and pets");
    EXPECT_EQ(Pets(PetInventorySortModes::Latest), "bac");

    // The first call empties the lists, no other does.
    _inventory->InitializePetInventory();
    EXPECT_EQ(Pets(PetInventorySortModes::Rarity), "");
    Fetch(PetInventorySortModes::Rarity);
    _inventory->InitializePetInventory();
    EXPECT_EQ(Pets(PetInventorySortModes::Rarity), "bca");
}

TEST_F(PetInventoryControllerTest, APetIsTheSameObjectInAllLists)
{
    const SharedPet owned = Pet("a", 2, 50);
    ControllerManager::Instance->UserController->AddPetToPetInventory(owned);
    for (const auto sortMode : {PetInventorySortModes::Rarity, PetInventorySortModes::Latest})
    {
        _backEnd->Pets = {Pet("a", 2, 50), Pet("b", 1, 40)};
        Fetch(sortMode);
    }
    const auto& byRarity = _inventory->GetPetInventoryWithPaginationByRarity();
    EXPECT_EQ(byRarity[0], owned);
    EXPECT_EQ(byRarity, _inventory->GetPetInventoryWithPaginationByLatest());
}

TEST_F(PetInventoryControllerTest, AddsOnlyWhatIsNew)
{
    _backEnd->Pets = {Pet("a", 2, 50), Pet("b", 3, 50)};
    Fetch(PetInventorySortModes::Rarity);
    _backEnd->Pets = {Pet("b", 3, 50), Pet("d", 4, 50)};
    Fetch(PetInventorySortModes::Rarity);
    EXPECT_EQ(Pets(PetInventorySortModes::Rarity), "dba");

    const auto nothingLeft = ReturnCodes::AllPetInventoryAlreadyReturned;
    EXPECT_EQ(Fetch(PetInventorySortModes::Rarity, nothingLeft), NameOf(nothingLeft));
    EXPECT_EQ(Pets(PetInventorySortModes::Rarity), "dba");
}

TEST_F(PetInventoryControllerTest, ForgetsThePetsOfAnAccountThatHasGone)
{
    _backEnd->Pets = {Pet("a", 2, 50)};
    Fetch(PetInventorySortModes::Rarity);
    EXPECT_EQ(Pets(PetInventorySortModes::Rarity), "a");
    _backEnd->CancelRequests();
    EXPECT_EQ(Pets(PetInventorySortModes::Rarity), "");
}
