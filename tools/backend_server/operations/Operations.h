#pragma once
#include <cstdint>
#include <functional>
#include <map>
#include <string>

#include "engine/data/Record.h"
#include "tools/backend_server/players/Players.h"
#include "tools/backend_server/players/ReturnCode.h"
#include "tools/backend_server/rules/Tournament.h"

// What every answer begins with. The operations only set the code.
struct BaseAnswer
{
    std::string salt;
    int32_t serverTimestamp = 0;
    bool isSuccess = false;
    int32_t returnCode = Ok;

    BaseAnswer() = default;
    BaseAnswer(ReturnCode code) : returnCode(code) {}
    void Fill();

    RECORD_FIELDS(salt, serverTimestamp, isSuccess, returnCode)
};

// Who asks, and everybody else.
struct Caller
{
    Players& All;
    Player& Me;
};

struct NoFields
{
    RECORD_FIELDS()
};

// What the back end can do, by path: a function from the request's record to the answer's.
class Operations
{
public:
    Operations();

    // Whoever isn't registered, or no longer, hears UserNotExist: what was booked for them would be lost.
    template <class Request, class Answer>
    void Add(const std::string& path, Answer (*operation)(const Caller&, const Request&))
    {
        _ofPlayers[path] = [operation](const Caller& caller, const std::string& json)
        {
            if (!caller.Me.isRegistered)
                return Finished(BaseAnswer(UserNotExist));
            return Run(operation, caller, json);
        };
    }

    // Also for them.
    template <class Request, class Answer>
    void AddForNewcomers(const std::string& path, Answer (*operation)(const Caller&, const Request&))
    {
        _ofPlayers[path] = [operation](const Caller& caller, const std::string& json)
        {
            return Run(operation, caller, json);
        };
    }

    // For those who aren't signed in.
    template <class Request, class Answer>
    void Add(const std::string& path, Answer (*operation)(Players&, const Request&))
    {
        _ofStrangers[path] = [operation](Players& all, const std::string& json)
        {
            return Finished(operation(all, Read<Request>(json)));
        };
    }

    struct Reply
    {
        std::string Salt;
        std::string Json;
        int32_t ReturnCode = 0;
    };
    using OfPlayer = std::function<Reply(const Caller&, const std::string& json)>;
    using OfStranger = std::function<Reply(Players&, const std::string& json)>;

    // Null when there is none.
    const OfPlayer* FindForPlayers(const std::string& path) const;
    const OfStranger* FindForStrangers(const std::string& path) const;

    template <class Answer>
    static Reply Finished(Answer answer)
    {
        answer.Fill();
        return {answer.salt, ToJson(answer), answer.returnCode};
    }

private:
    template <class Request, class Answer>
    static Reply Run(Answer (*operation)(const Caller&, const Request&), const Caller& caller, const std::string& json)
    {
        Tournament::PayPrizes(caller.Me); // a week may have ended
        return Finished(operation(caller, Read<Request>(json)));
    }

    template <class Request>
    static Request Read(const std::string& json)
    {
        Request request;
        FromJson(json, request);
        return request;
    }

    std::map<std::string, OfPlayer> _ofPlayers;
    std::map<std::string, OfStranger> _ofStrangers;
};

// Where the lobby listens; port 0: there is none.
struct LobbyPorts
{
    int32_t Datagrams = 0;
    int32_t Requests = 0;
    int32_t Chat = 0;
};
inline LobbyPorts TheLobby;

// Each adds what its file holds.
void AddIdentities(Operations& operations);
void AddSignIn(Operations& operations);
void AddSocialAccounts(Operations& operations);
void AddAccount(Operations& operations);
void AddPets(Operations& operations);
void AddSync(Operations& operations);
void AddLeaderboards(Operations& operations);
void AddMatchmaker(Operations& operations);
