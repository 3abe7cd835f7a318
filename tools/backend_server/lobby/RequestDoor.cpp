#include "tools/backend_server/lobby/RequestDoor.h"

#include <cmath>

#include "engine/data/Record.h"
#include "tools/backend_server/players/ReturnCode.h"

namespace
{
struct Position
{
    float x = 0;
    float y = 0;
    RECORD_FIELDS(x, y)
};

struct Request
{
    PetDTO pet;
    Position lobbyClientPosition;
    RECORD_FIELDS(pet, lobbyClientPosition)
};

struct Client
{
    std::string id;
    float movementSpeed = WalkingSpeed;
    PetDTO pet;
    Position lobbyClientPosition;
    int32_t lobbyClientLocation = 10;
    RECORD_FIELDS(id, movementSpeed, pet, lobbyClientPosition, lobbyClientLocation)
};

struct Answer
{
    bool isSuccess = true;
    int32_t returnCode = Ok;
    RECORD_FIELDS(isSuccess, returnCode)
};

struct JoinAnswer : Answer
{
    Client selfLobbyClient;
    std::vector<Client> otherLobbyClients;
    RECORD_FIELDS_AFTER(Answer, selfLobbyClient, otherLobbyClients)
};

struct ChangePetAnswer : Answer
{
    Client lobbyClient;
    RECORD_FIELDS_AFTER(Answer, lobbyClient)
};

struct Sealed
{
    std::string encryptedRequestJson;
    RECORD_FIELDS(encryptedRequestJson)
};

struct SealedAnswer
{
    std::string encryptedResponseJson;
    RECORD_FIELDS(encryptedResponseJson)
};

Client ClientOf(const std::string& id, const PetDTO& pet, Place where)
{
    return {.id = id, .pet = pet, .lobbyClientPosition = {where.X, where.Y}};
}

Client ClientOf(const Island::Visitor& visitor)
{
    return ClientOf(visitor.Id, visitor.Pet, visitor.Where);
}

// Where players arrive, if they ask for a place that can't be.
Place SafePlace(Position wanted)
{
    const bool isOnLand = std::abs(wanted.x) < 10 && std::abs(wanted.y) < 13;
    return isOnLand ? Place{wanted.x, wanted.y} : Place{-5.6f, -2.5f};
}

JoinAnswer Join(Island& island, const std::string& id, const Request& request)
{
    PetDTO pet = request.pet;
    pet.userId = pet.token = "";
    const auto& self = island.Join(id, std::move(pet), SafePlace(request.lobbyClientPosition), SteadyNow());
    JoinAnswer answer;
    answer.selfLobbyClient = ClientOf(self);
    for (const Stroller& stroller : island.Strollers())
        answer.otherLobbyClients.push_back(ClientOf(stroller.Id, stroller.Pet, stroller.Where));
    for (const auto& [otherId, visitor] : island.Visitors())
        if (otherId != id)
            answer.otherLobbyClients.push_back(ClientOf(visitor));
    return answer;
}
}

HttpAnswer RequestDoor::Answer(const HttpRequest& request)
{
    const std::string authorization = request.Header("authorization");
    const std::string bearer = "Bearer ";
    const std::string id = authorization.starts_with(bearer) ? _whoIs(authorization.substr(bearer.size())) : "";
    if (id.empty())
        return {.Status = 401};
    Sealed sealed;
    const auto question = FromJson(request.Body, sealed) ? _envelope.Decipher(sealed.encryptedRequestJson) : std::nullopt;
    if (!question)
        return {.Status = 400};
    const Fault fault = _findFault(request.Path);
    const std::string json = fault.Kind == "refuse" ? ToJson(::Answer{false, static_cast<int32_t>(fault.Value)})
                                                    : AnswerPlayer(id, request.Path, *question);
    if (json.empty())
        return {.Status = 404};
    HttpAnswer answer{.Headers = {{"Content-Type", "application/json; charset=UTF-8"}},
                      .Body = ToJson(SealedAnswer{_envelope.Encipher(fault.Spoilt(json))})};
    fault.Spoil(answer);
    return answer;
}

std::string RequestDoor::AnswerPlayer(const std::string& id, const std::string& path, const std::string& json)
{
    Request request;
    FromJson(json, request);
    if (path == "lobby/joinLobby")
        return ToJson(Join(_island, id, request));

    Island::Visitor* const visitor = _island.Find(id);
    if (path == "lobby/leaveLobby")
    {
        _island.Leave(id);
        return ToJson(::Answer());
    }
    if (path != "lobby/changePet" && path != "lobby/enterMiniGame")
        return "";
    if (!visitor)
        return ToJson(::Answer{false, UserNotExist});
    if (path == "lobby/enterMiniGame")
    {
        visitor->IsPlaying = true;
        return ToJson(::Answer());
    }
    visitor->Pet = request.pet;
    visitor->Pet.userId = visitor->Pet.token = "";
    ChangePetAnswer answer;
    answer.lobbyClient = ClientOf(*visitor);
    return ToJson(answer);
}
