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

// There is no lobby on this machine yet: nobody listens at port 0.
GameServer GetAppropriateGameServer(const Caller&, const NoFields&)
{
    return {};
}
}

void AddMatchmaker(Operations& operations)
{
    operations.Add("matchmaker/getAppropriateGameServer", &GetAppropriateGameServer);
}
