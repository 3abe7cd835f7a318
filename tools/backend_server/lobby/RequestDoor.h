#pragma once
#include <functional>

#include "tools/backend_server/lobby/Island.h"
#include "tools/backend_server/wire/Envelope.h"
#include "tools/backend_server/wire/Faults.h"

// The player whom a token belongs to; "" for nobody.
using TokenReader = std::function<std::string(const std::string& token)>;

// Answers the lobby's requests: join, leave, another pet, off to play.
class RequestDoor
{
public:
    RequestDoor(Island& island, const Envelope& envelope, TokenReader whoIs, FaultFinder findFault)
        : _island(island), _envelope(envelope), _whoIs(std::move(whoIs)), _findFault(std::move(findFault))
    {
    }
    HttpAnswer Answer(const HttpRequest& request);

private:
    std::string AnswerPlayer(const std::string& id, const std::string& path, const std::string& json);

    Island& _island;
    const Envelope& _envelope;
    TokenReader _whoIs;
    FaultFinder _findFault;
};
