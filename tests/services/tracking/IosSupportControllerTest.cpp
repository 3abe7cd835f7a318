#include "services/tracking/IosSupportController.h"

#include "engine/testing/EngineFixture.h"

namespace
{
class IosSupportControllerTest : public EngineFixture
{
};
} // namespace

TEST_F(IosSupportControllerTest, OnlyIosAsks)
{
    const auto support = Scenes::PersistentRoot().AddChild("IosSupport").Add<IosSupportController>();
    std::string answers;
    support->OnATTResponseReceived.Subscribe([&](ATTStatus status) { answers += std::to_string(static_cast<int>(status)) + " "; });
    EXPECT_FALSE(support->ShouldRequestAuthorizationTracking());
    EXPECT_EQ(support->GetCurrentAttStatus(), ATTStatus::NotAvailable);
    support->RequestAuthorizationTrackingIfNecessary();
    EXPECT_EQ(answers, "");

    for (const char* answer : {"3", "7", "", "2x"})
        support->OnATTRequestResponse(answer);
    EXPECT_EQ(answers, "3 7 -1 -1 ");
}
