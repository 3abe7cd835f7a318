#include "tools/backend_server/BackendServer.h"

#include <cstdlib>

#include "engine/core/Console.h"
#include "engine/data/Files.h"
#include "tools/backend_server/wire/JsonEdits.h"

namespace
{
struct Salted
{
    std::string salt;
    RECORD_FIELDS(salt)
};

std::string SaltOf(const std::string& json)
{
    Salted salted;
    FromJson(json, salted);
    return salted.salt;
}
}

std::string BackendServer::TakeFolderIn(const std::string& dataFolder)
{
    const std::string folder = dataFolder + "/backend";
    if (!TakeFolder(folder))
        std::exit(1);
    return folder;
}

BackendServer::BackendServer(const std::string& folder, EnvelopeSecrets secrets)
    : _envelope(std::move(secrets)), _faults(folder + "/faults"), _players(folder + "/state.json"),
      _log(folder + "/requests.log", std::ios::app)
{
}

HttpAnswer BackendServer::Answer(const HttpRequest& request)
{
    const auto letter = request.Method == "POST" ? _envelope.OpenRequest(request.Body) : std::nullopt;
    if (!letter)
        return {.Status = 400};
    const Fault fault = _faults.TakeFor(request.Path);
    Entry entry{.path = request.Path, .fault = fault.Text()};
    HttpAnswer answer;
    try
    {
        answer = AnswerLetter(request, *letter, fault, entry);
    }
    catch (const std::exception& error)
    {
        Console::Exception(error);
        answer = {.Status = 500};
    }
    fault.Spoil(answer);
    entry.status = answer.Status;
    Log(entry, letter->Json);
    return answer;
}

std::string BackendServer::PlayerWithLobbyToken(const std::string& token)
{
    const Player* const player = _players.FindByLobbyToken(token);
    return player ? player->userId : "";
}

HttpAnswer BackendServer::AnswerLetter(const HttpRequest& request, const Envelope::Letter& letter, const Fault& fault,
                                       Entry& entry)
{
    const auto* const forStrangers = _operations.FindForStrangers(request.Path);
    const auto* const forPlayers = _operations.FindForPlayers(request.Path);
    if (!forStrangers && !forPlayers)
        return {.Status = 404};
    Player* const player = forPlayers ? _players.FindByToken(request.Cookie("__session")) : nullptr;
    if (forPlayers && !player)
        return {.Status = 401};
    entry.userId = player ? player->userId : "";
    if (request.Header("hash") != _envelope.Hash(SaltOf(letter.Json), entry.userId, letter.Text))
        return {.Status = 400};

    Operations::Reply reply;
    if (fault.Kind == "refuse")
        reply = Operations::Finished(BaseAnswer(static_cast<ReturnCode>(fault.Value)));
    else if (player)
        reply = (*forPlayers)({_players, *player}, letter.Json);
    else
        reply = (*forStrangers)(_players, letter.Json);
    _players.Save();
    entry.returnCode = reply.ReturnCode;
    return Written(reply, entry.userId, fault);
}

HttpAnswer BackendServer::Written(const Operations::Reply& reply, const std::string& userId, const Fault& fault) const
{
    const std::string text = _envelope.Write(fault.Spoilt(reply.Json)).Text;
    return {.Headers = {{"Content-Type", "application/json; charset=UTF-8"},
                        {"hash", _envelope.Hash(reply.Salt, userId, text)}},
            .Body = _envelope.SealAnswer(text)};
}

void BackendServer::Log(const Entry& entry, const std::string& json)
{
    std::string line = ToJson(entry);
    line.back() = ',';
    _log << line << "\"request\":" << WithoutSecrets(json) << '}' << std::endl;
}
