#pragma once
#include <fstream>
#include <string>

#include "tools/backend_server/operations/Operations.h"
#include "tools/backend_server/players/Players.h"
#include "tools/backend_server/wire/Envelope.h"
#include "tools/backend_server/wire/Faults.h"
#include "tools/backend_server/wire/HttpServer.h"

// The back end: opens a request, finds out who asks, lets the operation answer, and writes down what
// has become of everybody before the answer goes out.
class BackendServer
{
public:
    // Where its files lie in the game's data folder. Both are made if need be, and for nobody else to read.
    // While another server has them, this program ends here.
    static std::string TakeFolderIn(const std::string& dataFolder);

    BackendServer(const std::string& folder, EnvelopeSecrets secrets);

    HttpAnswer Answer(const HttpRequest& request);
    std::string PlayerWithLobbyToken(const std::string& token); // the id; "" for nobody
    Fault TakeFaultFor(const std::string& path) { return _faults.TakeFor(path); }

private:
    // What the log tells of a request.
    struct Entry
    {
        std::string path;
        std::string userId;
        std::string fault;
        int32_t status = 200;
        int32_t returnCode = 0;

        RECORD_FIELDS(path, userId, fault, status, returnCode)
    };

    HttpAnswer AnswerLetter(const HttpRequest& request, const Envelope::Letter& letter, const Fault& fault,
                            Entry& entry);
    HttpAnswer Written(const Operations::Reply& reply, const std::string& userId, const Fault& fault) const;
    void Log(const Entry& entry, const std::string& json);

    Envelope _envelope;
    Faults _faults;
    Players _players;
    Operations _operations;
    std::ofstream _log;
};
