#include "services/review/AndroidInAppReviewController.h"

#include "engine/testing/EngineFixture.h"
#include "foundation/registry/ControllerManager.h"
#include "foundation/time/TimeController.h"
#include "plugins/providers/ServiceJournal.h"

namespace
{
class TestReview : public ReviewService
{
public:
    std::string* story = nullptr;
    bool isReachable = true;
    std::string information = "sheet";
    Callback<bool, const std::string&> prepare; // the call that is waiting
    bool isLaunched = true;

    void RequestReviewFlow(Callback<bool, const std::string&> onEnd) override
    {
        *story += "prepare ";
        prepare = std::move(onEnd);
    }
    void LaunchReviewFlow(const std::string&, Callback<bool> onEnd) override
    {
        *story += "launch ";
        onEnd(isLaunched);
    }
};

class ReviewTest : public EngineFixture
{
protected:
    void SetUp() override
    {
        EngineFixture::SetUp();
        const auto registry = Scenes::PersistentRoot().AddChild("ControllerManager").Add<ControllerManager>();
        registry->Add(&ControllerManager::TimeController);
        _review = registry->Add(&ControllerManager::AndroidInAppReviewController);
        auto service = std::make_unique<TestReview>();
        _service = service.get();
        _service->story = &_story;
        _review->_service = std::move(service);
        _listening = ServiceJournal::Written().Subscribe([this](const std::string& line)
        {
            _story += line.find("market://details?id=com.kivo.tovaro") == line.npos ? line : "store page ";
        });
        Frame();
    }

    void TearDown() override
    {
        _listening.End();
        EngineFixture::TearDown();
    }

    void Request()
    {
        _review->RequestInAppReview([this](bool isShown) { _story += isShown ? "shown " : "not shown "; });
    }
    void Answer() { std::exchange(_service->prepare, {})(_service->isReachable, _service->information); }
    std::string Story() { return std::exchange(_story, ""); }

    Ref<AndroidInAppReviewController> _review;
    TestReview* _service = nullptr;

private:
    std::string _story;
    Subscription _listening;
};
} // namespace

TEST_F(ReviewTest, APreparationServesOneRequestWithinAMinute)
{
    _review->PrepareInAppReview({});
    Answer();
    Advance(58);
    Request();
    EXPECT_EQ(Story(), "prepare launch shown ");

    Request();
    Answer();
    EXPECT_EQ(Story(), "prepare launch shown ");

    _review->PrepareInAppReview({});
    Answer();
    Advance(61);
    Request();
    Answer();
    EXPECT_EQ(Story(), "prepare prepare launch shown ");
}

TEST_F(ReviewTest, ARequestReplacesAPreparationThatStillRuns)
{
    bool isFirstAnswered = false;
    _review->PrepareInAppReview([&](bool) { isFirstAnswered = true; });
    const auto first = _service->prepare;
    Request();
    first(true, "late");
    EXPECT_EQ(Story(), "prepare prepare ");
    Answer();
    EXPECT_EQ(Story(), "launch shown ");
    EXPECT_FALSE(isFirstAnswered);
}

TEST_F(ReviewTest, WithoutASheetTheStorePageOpens)
{
    _service->isReachable = false;
    Request();
    Answer();
    EXPECT_EQ(Story(), "prepare store page not shown ");

    _service->isReachable = true;
    _service->information = "";
    Request();
    Answer();
    EXPECT_EQ(Story(), "prepare store page not shown ") << "prepared, but with nothing to launch";

    _service->information = "sheet";
    _service->isLaunched = false;
    Request();
    Answer();
    EXPECT_EQ(Story(), "prepare launch store page not shown ");
}
