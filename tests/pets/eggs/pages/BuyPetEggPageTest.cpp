#include "pets/eggs/pages/BuyPetEggPage.h"

#include "pets/eggs/egg/BuyPetEggController.h"
#include "pets/eggs/pages/BuyPetEggPageTemplate.h"
#include "pets/eggs/pet/OpenedEggPetController.h"
#include "pets/offers/ExclamationMarkController.h"
#include "tests/pets/widgets/EggFixture.h"

namespace
{
class BuyPetEggPageTest : public EggFixture
{
protected:
    void AddControllers(ControllerManager& registry) override
    {
        EggFixture::AddControllers(registry);
        registry.Add(&ControllerManager::ExclamationMarkController);
        registry.PetGeneratorController->_openedEggPetControllerPrefab = OpenedEggPetTemplate;
        _pages->_buyPetEggPage = BuyPetEggPageTemplate;
    }

    void ShowPage()
    {
        BuyPetEggPageArgs args;
        args.OnPurchaseSuccessful = [this] { _events += "bought "; };
        args.OnPurchaseFailed = [this] { _events += "not bought "; };
        args.OnFreeEggClose = [this] { _events += "free egg closed"; };
        args.OnPageClose = [this] { _events += "closed"; };
        _pages->ShowBuyPetEggPage(args);
        Advance(0.4);
        _page = Find<BuyPetEggPage>();
    }

    void Hatch()
    {
        for (int i = 0; i < 4; ++i)
        {
            Tap(_page->_eggButton);
            Advance(0.3);
        }
        Advance(4.5);
    }

    Ref<BuyPetEggPage> _page;
    std::string _events;
};
} // namespace

TEST_F(BuyPetEggPageTest, AsksForAnEggOnlyWithEnoughCrystals)
{
    _user->SetCrystal(999);
    ShowPage();
    Tap("1000");
    Advance(0.2);
    EXPECT_TRUE(_page->_notEnoughCrystalsImage->Object().IsActive());
    EXPECT_EQ(_network->RequestCount, 0);

    _user->SetCrystal(1000);
    Tap("1000");
    EXPECT_EQ(_network->RequestCount, 1);
    _network->AnswerEgg(ReturnCodes::OK, MakePet(3.5f), 0);
    EXPECT_EQ(_user->GetCrystal(), 0);
    EXPECT_EQ(_events, "bought ");
    Advance(1.1);
    EXPECT_FLOAT_EQ(_page->_egg->_rectTransform->Object().LocalScale().x, 1.2f);
    EXPECT_FLOAT_EQ(_page->_egg->_rectTransform->AnchoredPosition().y, -20);

    Hatch();
    EXPECT_TRUE(Sees("Rare"));
    Tap(_page->_closeButton);
    Frame();
    EXPECT_EQ(_events, "bought closed");
}

TEST_F(BuyPetEggPageTest, AnAnswerWithoutAPetIsAFailedPurchase)
{
    _user->SetCrystal(5000);
    ShowPage();
    Tap("1000");
    PressKey("Back");
    _network->AnswerEgg(ReturnCodes::OK, nullptr, 4000);
    Frame();
    EXPECT_TRUE(Sees("Purchase Failed!"));
    Tap("1000");
    _network->AnswerEgg(ReturnCodes::InternalError, nullptr);
    EXPECT_EQ(_events, "not bought not bought ");
    EXPECT_TRUE(_page);
}

TEST_F(BuyPetEggPageTest, TheFreeEggHoldsAPetInAnyCase)
{
    const auto first = MakePet(1, "First");
    const auto equipped = MakePet(1, "Equipped");
    const struct
    {
        std::vector<SharedPet> inventory;
        std::string equippedId;
        std::string hatched;
    } cases[] = {{{first, equipped}, equipped->petId, "Equipped"}, {{first}, "gone", "First"}, {{}, "", "Default Pet"}};
    for (const auto& [inventory, equippedId, hatched] : cases)
    {
        _user->SetIsTutorialCompleted(false);
        _user->SetIsFreeBronzeEggClaimable(true);
        _user->SetPetInventory(inventory);
        _user->SetEquippedPetId(equippedId);
        ShowPage();
        EXPECT_FALSE(_page->_closeButton->Object().IsActive());
        Tap("100");
        Hatch();
        EXPECT_TRUE(_user->GetIsTutorialCompleted());
        EXPECT_FALSE(_user->GetIsFreeBronzeEggClaimable());
        EXPECT_EQ(_page->_nameField->Field->GetText(), hatched);
        Tap("Use");
        Frame();
        EXPECT_EQ(std::exchange(_events, ""), "bought free egg closed");
    }
    EXPECT_EQ(_network->RequestCount, 0);
}
