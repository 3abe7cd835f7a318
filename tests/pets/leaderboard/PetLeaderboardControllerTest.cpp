#include "pets/leaderboard/PetLeaderboardController.h"

#include "backend/account/UserController.h"
#include "backend/requests/NetworkController.h"
#include "engine/data/Preferences.h"
#include "engine/testing/EngineFixture.h"
#include "foundation/log/SupportLogController.h"
#include "foundation/registry/ControllerManager.h"
#include "foundation/time/TimeController.h"
#include "pets/inventory/PetDataController.h"
#include "tests/pets/leaderboard/PetBoardText.h"

namespace
{
SharedPet PetOf(const std::string& name, float star)
{
    const auto pet = std::make_shared<PetDTO>();
    pet->name = name;
    pet->star = star;
    return pet;
}

std::string NamesOn(const PetBoard& board)
{
    std::string names;
    for (const SharedPet& pet : board)
        names += pet->name;
    return names;
}

const PetBoard FourPets{PetOf("a", 2.5f), PetOf("b", 4), PetOf("c", 4), PetOf("d", 3.1f)};

// Answers when it is told to.
class BoardBackEnd : public NetworkController
{
public:
    int Requests = 0;

    void GetPetLeaderboardRequest(AnswerCallback<GetPetLeaderboardResponseDTO> onComplete) override
    {
        ++Requests;
        _onComplete = std::move(onComplete);
    }
    void Answer(const std::string& board, ReturnCodes returnCode = ReturnCodes::OK)
    {
        GetPetLeaderboardResponseDTO answer;
        answer.returnCode = returnCode;
        answer.base64Leaderboard = board;
        std::exchange(_onComplete, {})(&answer);
    }

private:
    AnswerCallback<GetPetLeaderboardResponseDTO> _onComplete;
};

const SceneDefinition TestScene{"PetLeaderboardControllerTest", [](SceneObject& scene)
{
    const auto registry = scene.AddChild("Registry").Add<ControllerManager>();
    registry->Add(&ControllerManager::TimeController);
    registry->Add(&ControllerManager::SupportLogController);
    registry->NetworkController = registry->Object().Add<BoardBackEnd>();
    registry->Add(&ControllerManager::UserController);
    registry->Add(&ControllerManager::PetDataController);
    registry->Add(&ControllerManager::PetLeaderboardController);
}};

class PetLeaderboardControllerTest : public EngineFixture
{
protected:
    void SetUp() override
    {
        EngineFixture::SetUp();
        Start();
    }

    void Start()
    {
        if (ControllerManager::Instance)
            ControllerManager::Instance->Object().Destroy();
        Open("PetLeaderboardControllerTest");
        _controller = ControllerManager::Instance->PetLeaderboardController;
        _backEnd = ControllerManager::Instance->NetworkController.As<BoardBackEnd>();
    }

    void Ask()
    {
        _controller->GetPetLeaderboard([this](ReturnCodes code, const PetBoard& board)
        { _result = NameOf(code) + " " + NamesOn(board); });
    }

    void StoreAge(int seconds)
    {
        const int now = ControllerManager::Instance->TimeController->GetClientTimestampInSeconds();
        Preferences::SetInt("pet_leaderboard_menu_timestamp", now - seconds);
    }

    Ref<PetLeaderboardController> _controller;
    Ref<BoardBackEnd> _backEnd;
    std::string _result;
};
} // namespace

TEST(PetBoard, ReadsWholeBoardsOnly)
{
    const auto whole = BytesOf(FourPets);
    const auto half = std::vector<uint8_t>(whole.begin(), whole.end() - 1);
    auto more = whole;
    more.push_back(7);
    const struct
    {
        const char* name;
        std::string text;
        const char* pets;
    } cases[] = {
        {"the rarest first, equal ones in their order", EncodeBase64(whole), "bcda"},
        {"bytes after the last pet", EncodeBase64(more), "bcda"},
        {"an empty board", "AAA=", ""},
        {"half a pet", EncodeBase64(half), "broken"},
        {"a negative count", "//8=", "broken"},
        {"no count", "", "broken"},
        {"no base64", "a pet!", "broken"},
    };
    for (const auto& c : cases)
    {
        const auto board = ReadPetBoard(c.text);
        EXPECT_EQ(board ? NamesOn(*board) : "broken", c.pets) << c.name;
    }
}

TEST_F(PetLeaderboardControllerTest, ABoardCountsForAnHour)
{
    Ask();
    _backEnd->Answer(TextOf(FourPets));
    EXPECT_EQ(_result, "OK bcda");

    Start(); // the next start of the app
    StoreAge(3599);
    _result = "";
    Ask();
    EXPECT_EQ(_result, "OK bcda");
    EXPECT_EQ(_backEnd->Requests, 0);
    StoreAge(3600);
    Ask();
    EXPECT_EQ(_backEnd->Requests, 1);
}

TEST_F(PetLeaderboardControllerTest, BrokenBoardsChangeNothing)
{
    Ask();
    _backEnd->Answer("//8=");
    EXPECT_EQ(_result, "InvalidResponse ");
    EXPECT_FALSE(Preferences::Has("pet_leaderboard_menu_data"));

    Preferences::SetText("pet_leaderboard_menu_data", "broken");
    Start();
    EXPECT_TRUE(_controller->ShouldRequestPetLeaderboard());
    EXPECT_FALSE(Preferences::Has("pet_leaderboard_menu_data"));
}

TEST_F(PetLeaderboardControllerTest, AStrongerPetAsksForANewBoard)
{
    Ask();
    _backEnd->Answer(TextOf(FourPets));
    auto& hatched = ControllerManager::Instance->PetDataController->OnOpenEgg;
    hatched.Raise(PetEggTypes::Bronze, PetOf("e", 2.5f));
    EXPECT_FALSE(_controller->ShouldRequestPetLeaderboard());
    hatched.Raise(PetEggTypes::Bronze, PetOf("f", 2.6f));
    EXPECT_TRUE(_controller->ShouldRequestPetLeaderboard());
}

TEST_F(PetLeaderboardControllerTest, AnotherPlayerStartsAnew)
{
    Ask();
    _backEnd->Answer(TextOf(FourPets));
    _backEnd->OnRequestsCancelled.Raise();
    EXPECT_TRUE(_controller->ShouldRequestPetLeaderboard());
}
