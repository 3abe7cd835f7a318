#include "pets/info/PetInfoPage.h"

#include "tests/pets/widgets/EggFixture.h"

namespace
{
class PetInfoPageTest : public EggFixture
{
protected:
    void AddControllers(ControllerManager& registry) override
    {
        EggFixture::AddControllers(registry);
        _pages->_petInfoPage = PetInfoPageTemplate;
    }

    void ShowPage(const SharedPet& pet)
    {
        PetInfoPageArgs args;
        args.PetDTO = pet;
        args.OnPageClose = [this] { _isClosed = true; };
        _pages->ShowPetInfoPage(args);
        Advance(0.3);
    }

    bool _isClosed = false;
};
} // namespace

TEST_F(PetInfoPageTest, ShowsWhatThePetIsMadeOf)
{
    const auto pet = MakePet(4, "<size=300%>Rex");
    pet->tailBodyPart.rarity = static_cast<PetRarityTitles>(9);
    pet->patternBodyPart.rarity = PetRarityTitles::Rare;
    ShowPage(pet);
    const auto page = Find<PetInfoPage>();
    EXPECT_TRUE(Sees("Rarity: 4.0"));
    EXPECT_TRUE(Sees("Epic"));
    EXPECT_TRUE(Sees("#FFFFFF"));
    EXPECT_TRUE(Sees("#FFA3A3"));
    EXPECT_TRUE(Sees("<size=300%>Rex"));
    EXPECT_EQ(page->_patternBox.rarityText->GetText(), "Rare");
    EXPECT_EQ(page->_tailBox.background->GetSprite().Name(), "pet_info/box_legendary");
}

TEST_F(PetInfoPageTest, TheEquippedPetCannotBeTakenAgain)
{
    const auto pet = MakePet(1);
    ShowPage(pet);
    EXPECT_TRUE(Sees("Use"));
    PressKey("Back");
    EXPECT_TRUE(_isClosed);

    _user->SetEquippedPetId(pet->petId);
    ShowPage(pet);
    EXPECT_FALSE(Sees("Use"));
    EXPECT_TRUE(Find<PetInfoPage>()->_activeButton->IsActive());
}

TEST_F(PetInfoPageTest, WithoutAPetThereIsNoneToUse)
{
    ShowPage(nullptr);
    Tap("Use");
    EXPECT_TRUE(Sees("Use Pet Error"));
}
