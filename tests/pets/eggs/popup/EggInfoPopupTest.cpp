#include "pets/eggs/popup/EggInfoPopup.h"

#include "pets/eggs/popup/EggInfoPopupTemplate.h"
#include "tests/pets/widgets/EggFixture.h"

namespace
{
// Stands in for the page on which the egg hatches.
class HatchedPage : public Page
{
public:
    void ArrangePage(const PageArgs& args) override { Args = args.As<OpenEggPageArgs>(); }
    void OnCloseButtonClicked() override { ClosePage(true, Args.OnPageClose); }
    OpenEggPageArgs Args;
};
const Template HatchedPageTemplate{"HatchedPage", [](SceneObject& parent)
                                   { return ui::Box(parent, ui::Fill())->Object().Add<HatchedPage>(); }};

class EggInfoPopupTest : public EggFixture
{
protected:
    void AddControllers(ControllerManager& registry) override
    {
        EggFixture::AddControllers(registry);
        _popups->_eggInfoPopup = EggInfoPopupTemplate;
        _pages->_openEggPage = HatchedPageTemplate;
    }

    void ShowPopup(PetEggTypes petEggType)
    {
        EggInfoPopupArgs args;
        args.PetEggType = petEggType;
        args.OnOpenEggPageClose = [this] { _events += "page closed"; };
        args.OnPopupClose = [this] { _events += "popup closed "; };
        _popups->ShowEggInfoPopup(args);
        Advance(0.4);
    }

    std::string _events;
};
} // namespace

TEST_F(EggInfoPopupTest, TellsThePriceAndTheChances)
{
    const struct
    {
        PetEggTypes egg;
        const char* texts[3];
    } cases[] = {{PetEggTypes::Bronze, {"Bronze Egg", "1000", "0.3%"}},
                 {PetEggTypes::Silver, {"Silver Egg", "10.000", "45%"}},
                 {PetEggTypes::Gold, {"Gold Egg", "100.000", "0%"}}};
    for (const auto& [egg, texts] : cases)
    {
        ShowPopup(egg);
        for (const char* text : texts)
            EXPECT_TRUE(Sees(text)) << text;
        _popups->CloseActivePopupImmediate();
        Frame();
    }
}

TEST_F(EggInfoPopupTest, ExactlyThePriceBuys)
{
    _user->SetCrystal(9999);
    ShowPopup(PetEggTypes::Silver);
    Tap("10.000");
    Frame();
    EXPECT_TRUE(Sees("Not Enough Crystals"));
    EXPECT_EQ(_network->RequestCount, 0);

    _user->SetCrystal(10000);
    Tap("10.000");
    PressKey("Back");
    _network->AnswerEgg(ReturnCodes::OK, MakePet(2));
    Frame();
    EXPECT_EQ(_events, "popup closed ");
    EXPECT_EQ(Find<HatchedPage>()->Args.PetEggType, PetEggTypes::Silver);
    EXPECT_EQ(Find<HatchedPage>()->Args.PetData->name, "Rex");
    PressKey("Back");
    Frame();
    EXPECT_EQ(_events, "popup closed page closed");
}

TEST_F(EggInfoPopupTest, AnEarlierEggHatchesAsWhatItIs)
{
    _user->SetCrystal(100'000);
    ShowPopup(PetEggTypes::Gold);
    Tap("100.000");
    _network->AnsweredEgg = PetEggTypes::Bronze;
    _network->AnswerEgg(ReturnCodes::OK, MakePet(1));
    Frame();
    EXPECT_EQ(Find<HatchedPage>()->Args.PetEggType, PetEggTypes::Bronze);
}

TEST_F(EggInfoPopupTest, ALateAnswerLeavesTheNewHalfDayAlone)
{
    for (const int halfDays : {0, 1})
    {
        _user->SetCrystal(1000);
        _user->SetCollectedCrystalAmount(800);
        ShowPopup(PetEggTypes::Bronze);
        Tap("1000");
        if (halfDays > 0)
        {
            _user->SetCollectCrystalNextResetTimestamp(_user->GetCollectCrystalNextResetTimestamp() + 43200);
            _user->SetCollectedCrystalAmount(0);
        }
        _network->AnswerEgg(ReturnCodes::OK, MakePet(1), 0, 900);
        EXPECT_EQ(_user->GetCollectedCrystalAmount(), halfDays > 0 ? 0 : 900);
        _pages->CloseActivePageImmediate();
        Advance(0.2); // a tap right after the popup has gone isn't meant for the next one
    }
}

TEST_F(EggInfoPopupTest, StaysWhenThePurchaseFails)
{
    _user->SetCrystal(1000);
    ShowPopup(PetEggTypes::Bronze);
    Tap("1000");
    _network->AnswerEgg(ReturnCodes::OK, nullptr, 1000);
    Frame();
    EXPECT_TRUE(Sees("Purchase Failed"));
    Tap("1000");
    EXPECT_EQ(_network->RequestCount, 2);
    EXPECT_EQ(_events, "");
}

TEST_F(EggInfoPopupTest, CanBeClosedWhenTheAccountHasGone)
{
    _user->SetCrystal(1000);
    ShowPopup(PetEggTypes::Bronze);
    Tap("1000");
    _network->CancelRequests();
    PressKey("Back");
    Frame();
    EXPECT_EQ(_events, "popup closed ");
}
