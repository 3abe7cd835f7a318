#pragma once
#include <optional>

#include "backend/messages/BaseMessages.h"
#include "backend/records/Leaderboards.h"

// The boards of the games, and which server holds the lobby of a region.

struct GetMinigameLeaderboardsRequestDTO : BaseRequestDTO
{
    MinigameTypes minigameType{};

    RECORD_FIELDS_AFTER(BaseRequestDTO, minigameType)
};

struct GetMinigameLeaderboardsResponseDTO : BaseResponseDTO
{
    std::optional<AllTimeMinigameLeaderboardDTO> leaderboard;
    std::optional<WeeklyMinigameLeaderboardDTO> weeklyMinigameLeaderboard;

    RECORD_FIELDS_AFTER(BaseResponseDTO, leaderboard, weeklyMinigameLeaderboard)
};

struct GetWeeklyMinigameWinningLeaderboardRequestDTO : BaseRequestDTO
{
    std::string weeklyMinigameLeaderboardBaseId;
    MinigameTypes minigameType{};

    RECORD_FIELDS_AFTER(BaseRequestDTO, weeklyMinigameLeaderboardBaseId, minigameType)
};

struct GetWeeklyMinigameWinningLeaderboardResponseDTO : BaseResponseDTO
{
    std::optional<WeeklyMinigameLeaderboardDTO> weeklyMinigameLeaderboard;

    RECORD_FIELDS_AFTER(BaseResponseDTO, weeklyMinigameLeaderboard)
};

struct GetAppropriateGameServerRequestDTO : BaseRequestDTO
{
    std::string regionId;

    RECORD_FIELDS_AFTER(BaseRequestDTO, regionId)
};

struct GetAppropriateGameServerResponseDTO : BaseResponseDTO
{
    std::string serverIp;
    int32_t serverUdpPort = 0;
    int32_t serverHttpPort = 0;
    int32_t serverHttpsPort = 0;
    int32_t serverSocketPort = 0;

    RECORD_FIELDS_AFTER(BaseResponseDTO, serverIp, serverUdpPort, serverHttpPort, serverHttpsPort, serverSocketPort)
};
