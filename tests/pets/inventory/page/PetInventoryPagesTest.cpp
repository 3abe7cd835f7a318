#include "backend/sync/ServerSyncController.h"
#include "foundation/device/AudioController.h"
#include "foundation/ui/screens/PageController.h"
#include "pets/body/BodyConfigController.h"
#include "pets/inventory/page/PetInventoryPage.h"
#include "pets/inventory/PetDataController.h"
#include "pets/inventory/PetInventoryController.h"
#include "services/analytics/AnalyticsController.h"
#include "tests/backend/account/OnlinePlayerFixture.h"

namespace
{
// The page and the stand-in server, which has an order of its own.
class PetInventoryPages : public OnlinePlayerFixture
{
protected:
    void AddControllers(ControllerManager& registry) override
    {
        OnlinePlayerFixture::AddControllers(registry);
        registry.AnalyticsController = registry.Object().Add<AnalyticsController>();
        registry.Add(&ControllerManager::AudioController);
        registry.Add(&ControllerManager::BodyConfigController);
        registry.Add(&ControllerManager::PetInventoryController);
        registry.Add(&ControllerManager::ServerSyncController);
        registry.Add(&ControllerManager::PetDataController);
        registry.Add(&ControllerManager::PageController)->_petInventoryPage = PetInventoryPageTemplate;
    }

    void HatchPets(int count)
    {
        int answers = 0;
        const auto isAnswered = [&] { return answers > 0; };
        _network->SyncCrystalTransactionItemListRequest(PricesOf(count), [&](const auto*) { ++answers; });
        ASSERT_TRUE(WaitFor(isAnswered));
        for (int i = 0; i < count; ++i)
        {
            answers = 0;
            ControllerManager::Instance->PetDataController->OpenEgg(PetEggTypes::Bronze, [&](auto, auto*) { ++answers; });
            ASSERT_TRUE(WaitFor(isAnswered));
        }
    }

    // Earned on as many half days, since each has its cap.
    std::vector<CrystalTransactionServerSyncItem> PricesOf(int eggs) const
    {
        std::vector<CrystalTransactionServerSyncItem> items;
        for (int i = 0; i < eggs; ++i)
        {
            const int timestamp = _time->GetClientUTCTimestampInSeconds() - i * 12 * 60 * 60;
            const BaseServerSyncItem item{ServerSyncTypes::CrystalTransaction, std::to_string(i), timestamp};
            items.push_back({item, CoinTransactionTypes::Earn, 1000});
        }
        return items;
    }
};
} // namespace

TEST_F(PetInventoryPages, BringAllPetsInThreeRequests)
{
    Frames(3);
    SignIn();
    HatchPets(24);
    _user->SetIsFreeBronzeEggClaimable(false);
    ControllerManager::Instance->PageController->ShowPetInventoryPage({});

    const auto list = Find<PetGrid>()->_listView;
    ASSERT_TRUE(WaitFor([&]
    {
        list->ScrollToCell(list->TotalCount(), 0);
        return list->TotalCount() == 25;
    }));
    Advance(1);
    EXPECT_EQ(_server.Requests("user/getPetInventoryForwardWithPagination").size(), 3);
}
