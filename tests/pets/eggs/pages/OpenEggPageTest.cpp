#include "pets/eggs/pages/OpenEggPage.h"

#include "pets/eggs/egg/OpenEggAnimationController.h"
#include "pets/eggs/pages/OpenEggPageTemplate.h"
#include "pets/eggs/pet/OpenedEggPetController.h"
#include "pets/offers/ExclamationMarkController.h"
#include "tests/pets/widgets/EggFixture.h"

namespace
{
class OpenEggPageTest : public EggFixture
{
protected:
    void AddControllers(ControllerManager& registry) override
    {
        EggFixture::AddControllers(registry);
        registry.Add(&ControllerManager::ExclamationMarkController);
        registry.PetGeneratorController->_openedEggPetControllerPrefab = OpenedEggPetTemplate;
        _pages->_openEggPage = OpenEggPageTemplate;
    }

    void ShowPage(const SharedPet& pet)
    {
        OpenEggPageArgs args;
        args.PetEggType = PetEggTypes::Silver;
        args.PetData = pet;
        args.OnUsePetSuccessful = [this] { _events += "used "; };
        args.OnUsePetFailed = [this] { _events += "not used "; };
        args.OnPageClose = [this] { _events += "closed"; };
        _pages->ShowOpenEggPage(args);
        Advance(0.4);
        _page = Find<OpenEggPage>();
        _page->_egg->OnEggOpeningStarted.Subscribe([this] { _events += "started "; });
        _page->_egg->OnEggExploded.Subscribe([this] { _events += "exploded "; });
        _page->_egg->OnEggOpeningCompleted.Subscribe([this] { _events += "completed "; });
    }

    void TapEgg(int times)
    {
        for (int i = 0; i < times; ++i)
        {
            Tap(_page->_eggButton);
            Advance(0.3);
        }
    }

    void Hatch(const SharedPet& pet)
    {
        ShowPage(pet);
        TapEgg(4);
        Advance(4.5);
        _events.clear();
    }

    void Rename(const std::string& name)
    {
        Tap(_page->_nameField->Field);
        PressKey("End");
        for (std::size_t i = 0; i < 16; ++i)
            PressKey("Backspace");
        Type(name);
        PressKey("Return");
        Frame();
    }

    std::string Name() const { return _page->_nameField->Field->GetText(); }

    Ref<OpenEggPage> _page;
    std::string _events;
};
} // namespace

TEST_F(OpenEggPageTest, TheFourthTapBurstsTheEgg)
{
    ShowPage(MakePet(1));
    TapEgg(3);
    EXPECT_EQ(_events, "");
    Tap(_page->_eggButton);
    EXPECT_EQ(_events, "started ");
    _page->_egg->OnEggButtonClicked();
    Advance(3);
    EXPECT_EQ(_events, "started exploded completed ");
}

TEST_F(OpenEggPageTest, AnEggOfAnUnknownRarityOpensToo)
{
    const auto pet = MakePet(1);
    pet->rarity = static_cast<PetRarityTitles>(200);
    ShowPage(pet);
    TapEgg(4);
    Advance(3);
    EXPECT_EQ(_events, "started exploded completed ");
}

TEST_F(OpenEggPageTest, TellsWhatThePetIsWorthASecondLater)
{
    ShowPage(MakePet(2.3f));
    EXPECT_FALSE(_page->_closeButton->Object().IsActive());
    _page->_egg->OnEggOpeningCompleted.Raise();
    Advance(0.9);
    EXPECT_EQ(_page->_useButton->Object().LocalScale().x, 0);
    EXPECT_FALSE(_page->_useButton->IsInteractable());
    Advance(0.4);

    EXPECT_TRUE(Sees("Rarity: 2.3"));
    EXPECT_TRUE(Sees("2300"));
    EXPECT_TRUE(Sees("Uncommon"));
    EXPECT_FALSE(Sees("Common"));
    const float fills[] = {1, 1, 0.3f, 0, 0};
    for (int i = 0; i < 5; ++i)
        EXPECT_NEAR(_page->_crest->_stars->_stars[i]->FillAmount(), fills[i], 0.001f) << i;
    EXPECT_FLOAT_EQ(_page->_useButton->Object().LocalScale().x, 0.35f);
    EXPECT_FLOAT_EQ(_page->_crest->_starPanel->Object().LocalScale().x, 1.138f);
    EXPECT_TRUE(_page->_closeButton->Object().IsActive());
}

TEST_F(OpenEggPageTest, RefusesNames)
{
    const auto pet = MakePet(1, "<size=300%>Rex");
    Hatch(pet);
    EXPECT_TRUE(Sees("<size=300%>Rex")) << "What players type has no markup";
    _page->_nameField->SetName("Rex");

    Rename("ab");
    EXPECT_TRUE(Sees("Not Enough Character!"));
    EXPECT_EQ(Name(), "Rex");
    Rename("Rex");
    EXPECT_EQ(_network->RequestCount, 0);

    Rename("Taken");
    _network->AnswerName(ReturnCodes::PetNameAlreadyExist);
    Frame();
    EXPECT_TRUE(Sees("Petname Is Alredy Taken!"));
    EXPECT_EQ(Name(), "Rex");

    ConnectivityProbe::Set(false);
    Advance(5);
    Rename("Offline");
    EXPECT_TRUE(Sees("No Connection!"));
    EXPECT_EQ(Name(), "Rex") << "the page tells what others see";
    EXPECT_EQ(_network->RequestCount, 1);
}

TEST_F(OpenEggPageTest, TheBackKeyWaitsForTheAnswer)
{
    const auto pet = MakePet(1);
    Hatch(pet);
    Rename("Bello");
    PressKey("Back");
    Advance(0.5);
    ASSERT_TRUE(_page);
    EXPECT_TRUE(_page->_preloader->Object().IsActive());

    _network->AnswerName(ReturnCodes::OK);
    EXPECT_FALSE(_page->_preloader->Object().IsActive());
    PressKey("Back");
    Frame();
    EXPECT_EQ(_events, "closed");
}

TEST_F(OpenEggPageTest, CanBeLeftWhenTheAccountHasGone)
{
    Hatch(MakePet(1));
    Rename("Bello");
    _network->CancelRequests();
    EXPECT_FALSE(_page->_preloader->Object().IsActive());
    PressKey("Back");
    Frame();
    EXPECT_EQ(_events, "closed");
}

TEST_F(OpenEggPageTest, TheBackKeyEndsTypingBeforeItClosesThePage)
{
    Hatch(MakePet(1));
    Tap(_page->_nameField->Field);
    Type("ina");
    PressKey("Back");
    EXPECT_EQ(_events, "");
    EXPECT_EQ(Name(), "Rex");
    EXPECT_EQ(_network->RequestCount, 0);
    PressKey("Back");
    Frame();
    EXPECT_EQ(_events, "closed");
}

TEST_F(OpenEggPageTest, WhatIsTouchedAfterTypingWaitsForTheName)
{
    const auto pet = MakePet(1);
    Hatch(pet);
    const auto typeAndTouch = [&](const std::string& name, Vector2 place)
    {
        Tap(_page->_nameField->Field);
        Type(name);
        PressAt(place);
        Advance(0.1);
        ReleaseAt(place);
        Frames(2);
    };
    typeAndTouch("Momo", {0, 0});
    _network->AnswerName(ReturnCodes::OK, MakePet(1, "Momo"));
    EXPECT_EQ(Name() + " " + pet->name, "Momo Momo");

    typeAndTouch("Mimi", PlaceOf(_page->_useButton));
    _network->AnswerName(ReturnCodes::PetNameAlreadyExist);
    EXPECT_EQ(_network->RequestCount, 2) << "the player sees why, and the pet isn't used";

    typeAndTouch("Lulu", PlaceOf(_page->_useButton));
    _network->AnswerName(ReturnCodes::OK, MakePet(1, "Lulu"));
    EXPECT_EQ(_events, "");
    _network->AnswerUse(ReturnCodes::OK);
    EXPECT_EQ(_events, "used closed");

    Hatch(pet);
    typeAndTouch("Kiki", PlaceOf(_page->_closeButton));
    EXPECT_EQ(_events, "");
    _network->AnswerName(ReturnCodes::OK, MakePet(1, "Kiki"));
    EXPECT_EQ(_events, "closed");
}

TEST_F(OpenEggPageTest, ATouchLeavesANameAsItIsThatIsLongerThanTheField)
{
    Hatch(MakePet(1, std::string(40, 'o')));
    Tap(_page->_nameField->Field);
    TapAt({0, 0});
    Frames(2);
    EXPECT_EQ(_network->RequestCount, 0);
}

TEST_F(OpenEggPageTest, AnAnswerAfterTheSceneHasGoneIsDropped)
{
    Hatch(MakePet(1));
    Tap("Use");
    _pages->CloseActivePageImmediate();
    Frames(2);
    _network->AnswerUse(ReturnCodes::OK);
    EXPECT_EQ(_events, "");
}

TEST_F(OpenEggPageTest, UsingThePetClosesThePageEitherWay)
{
    for (const auto& [code, events] : std::map<ReturnCodes, std::string>{
             {ReturnCodes::OK, "used closed"}, {ReturnCodes::InternalError, "not used closed"}})
    {
        Hatch(MakePet(1));
        Tap("Use");
        _network->AnswerUse(code);
        Frames(2);
        EXPECT_EQ(_events, events);
        EXPECT_FALSE(_page);
    }
    EXPECT_EQ(_user->GetEquippedPetId(), "pet-Rex");
}

TEST_F(OpenEggPageTest, TheFirstEggLeadsToTheUseButton)
{
    _user->SetIsTutorialCompleted(false);
    Hatch(MakePet(1));
    EXPECT_TRUE(_user->GetIsTutorialCompleted());
    EXPECT_FALSE(_page->_closeButton->Object().IsActive());
    PressKey("Back");
    Frame();
    EXPECT_EQ(_events, "closed");
}

TEST_F(OpenEggPageTest, TheFirstEggCanBeLeftWithoutAConnection)
{
    _user->SetIsTutorialCompleted(false);
    Hatch(MakePet(1));
    ConnectivityProbe::Set(false);
    Advance(5);
    Tap("Use");
    EXPECT_TRUE(Sees("No Connection!"));
    Tap(_page->_closeButton);
    Frame();
    EXPECT_EQ(_events, "closed");
}

TEST_F(OpenEggPageTest, RaisesTheThresholdOfTheEggMark)
{
    const struct
    {
        int crystals;
        int before;
        int after;
    } cases[] = {{999, 1000, 1000}, {1000, 1000, 10000}, {10001, 10000, 100000}, {200000, 100000, 100000}};
    for (const auto& [crystals, before, after] : cases)
    {
        _user->SetCrystal(crystals);
        _user->SetShowEggExclamationMarkMinCrystalAmount(before);
        ShowPage(MakePet(1));
        EXPECT_EQ(_user->GetShowEggExclamationMarkMinCrystalAmount(), after) << crystals;
        _pages->CloseActivePageImmediate();
        Frame();
    }
}
