#pragma once
#include <optional>
#include <regex>

#include <gtest/gtest.h>

#include "engine/core/Time.h"
#include "engine/testing/TemporaryFolder.h"
#include "tools/backend_server/operations/Operations.h"

// The back end without its envelope, and a player called Anna who has just registered.
class BackEndTest : public testing::Test
{
protected:
    static constexpr int Noon = 1'700'049'600; // 12:00 on a Wednesday, UTC
    static constexpr int Hour = 3'600;
    static constexpr int Day = 24 * Hour;

    void SetUp() override
    {
        DeviceClock::SetUtcOffset(0);
        DeviceClock::Set(Noon);
        Start();
        Register("anna");
    }

    void TearDown() override { DeviceClock::UseSystem(); }

    // Anew, with what the file holds: as after a kill.
    void Start()
    {
        _players.emplace(_folder.Path() + "/state.json");
        _me = _players->FindByEmail(_myEmail);
    }

    // Who asks from now on.
    void Register(const std::string& name)
    {
        _myEmail = name + "@example.com";
        AskAsStranger("identity/signUp", R"("email":")" + _myEmail + R"(","password":"secret")");
        _me = _players->FindByEmail(_myEmail);
        Ask("user/registerUserV5", R"("email":")" + _myEmail + R"(","generatePetCustomSeed":12345)");
    }

    std::string Ask(const std::string& path, const std::string& members = "")
    {
        const std::string answer = (*_operations.FindForPlayers(path))({*_players, *_me}, "{" + members + "}").Json;
        _players->Save();
        return answer;
    }

    std::string AskAsStranger(const std::string& path, const std::string& members)
    {
        return (*_operations.FindForStrangers(path))(*_players, "{" + members + "}").Json;
    }

    // The values of a member wherever it stands in the answer, in their order: "200 41".
    static std::string All(const std::string& answer, const std::string& member)
    {
        std::string values;
        const std::regex pattern('"' + member + R"re(":"?([^,"}\]]*))re");
        for (std::sregex_iterator found(answer.begin(), answer.end(), pattern), end; found != end; ++found)
            values += (values.empty() ? "" : " ") + (*found)[1].str();
        return values;
    }

    // Of the answer itself.
    static std::string Code(const std::string& answer)
    {
        const std::string codes = All(answer, "returnCode");
        return codes.substr(0, codes.find(' '));
    }

    TemporaryFolder _folder;
    std::string _myEmail;
    std::optional<Players> _players;
    Player* _me = nullptr;
    Operations _operations;
};
