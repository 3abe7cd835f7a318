#include "tools/backend_server/operations/Operations.h"

namespace
{
struct GameServer : BaseAnswer
{
    std::string serverIp = "127.0.0.1";
    int32_t serverUdpPort = 0;
    int32_t serverHttpPort = 0;
    int32_t serverHttpsPort = 0;
    int32_t serverSocketPort = 0;
    RECORD_FIELDS_AFTER(BaseAnswer, serverIp, serverUdpPort, serverHttpPort, serverHttpsPort, serverSocketPort)
};

GameServer GetAppropriateGameServer(const Caller&, const NoFields&)
{
    GameServer server;
    server.serverUdpPort = TheLobby.Datagrams;
    server.serverHttpsPort = TheLobby.Requests;
    server.serverSocketPort = TheLobby.Chat;
    return server;
}
}

void AddMatchmaker(Operations& operations)
{
    operations.Add("matchmaker/getAppropriateGameServer", &GetAppropriateGameServer);
}
