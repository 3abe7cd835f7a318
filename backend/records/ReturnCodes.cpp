#include "backend/records/ReturnCodes.h"

std::string NameOf(ReturnCodes returnCode)
{
    switch (returnCode)
    {
    case ReturnCodes::NotSent: return "NotSent";
    case ReturnCodes::InvalidResponse: return "InvalidResponse";
    case ReturnCodes::MissingParameter: return "MissingParameter";
    case ReturnCodes::UserNotExist: return "UserNotExist";
    case ReturnCodes::UserAlreadyExist: return "UserAlreadyExist";
    case ReturnCodes::LinkedUserSameWithCurrent: return "LinkedUserSameWithCurrent";
    case ReturnCodes::InvalidEmail: return "InvalidEmail";
    case ReturnCodes::InvalidPassword: return "InvalidPassword";
    case ReturnCodes::NicknameAlreadyExist: return "NicknameAlreadyExist";
    case ReturnCodes::InsufficientCrystal: return "InsufficientCrystal";
    case ReturnCodes::CollectCrystalLimitReached: return "CollectCrystalLimitReached";
    case ReturnCodes::InsufficientGold: return "InsufficientGold";
    case ReturnCodes::PetNameAlreadyExist: return "PetNameAlreadyExist";
    case ReturnCodes::AllPetInventoryAlreadyReturned: return "AllPetInventoryAlreadyReturned";
    case ReturnCodes::AllPetLeaderboardAlreadyReturned: return "AllPetLeaderboardAlreadyReturned";
    case ReturnCodes::DailyGiftAlreadyClaimed: return "DailyGiftAlreadyClaimed";
    case ReturnCodes::PowerUpAlreadyClaimed: return "PowerUpAlreadyClaimed";
    case ReturnCodes::InvalidLeaderboardId: return "InvalidLeaderboardId";
    case ReturnCodes::MissingLeaderboardId: return "MissingLeaderboardId";
    case ReturnCodes::InvalidLeaderboardBaseId: return "InvalidLeaderboardBaseId";
    case ReturnCodes::MissingLeaderboardBaseId: return "MissingLeaderboardBaseId";
    case ReturnCodes::InvalidLeaderboardGroupId: return "InvalidLeaderboardGroupId";
    case ReturnCodes::MissingLeaderboardGroupId: return "MissingLeaderboardGroupId";
    case ReturnCodes::InvalidLeaderboardData: return "InvalidLeaderboardData";
    case ReturnCodes::MissingLeaderboardData: return "MissingLeaderboardData";
    case ReturnCodes::JustJoinedToLeaderboard: return "JustJoinedToLeaderboard";
    case ReturnCodes::AlreadyJoinedToLeaderboard: return "AlreadyJoinedToLeaderboard";
    case ReturnCodes::NotJoinedToLeaderboard: return "NotJoinedToLeaderboard";
    case ReturnCodes::LeaderboardAlreadyEnded: return "LeaderboardAlreadyEnded";
    case ReturnCodes::LeaderboardNotEnded: return "LeaderboardNotEnded";
    case ReturnCodes::MissingLeaderboardVariables: return "MissingLeaderboardVariables";
    case ReturnCodes::LeaderboardUserScoreHigherThanPrevious: return "LeaderboardUserScoreHigherThanPrevious";
    case ReturnCodes::LeaderboardNotEnoughUsers: return "LeaderboardNotEnoughUsers";
    case ReturnCodes::InvalidHash: return "InvalidHash";
    case ReturnCodes::OK: return "OK";
    case ReturnCodes::BadRequest: return "BadRequest";
    case ReturnCodes::Unauthorized: return "Unauthorized";
    case ReturnCodes::Forbidden: return "Forbidden";
    case ReturnCodes::RequestTimeout: return "RequestTimeout";
    case ReturnCodes::Locked: return "Locked";
    case ReturnCodes::TooManyRequest: return "TooManyRequest";
    case ReturnCodes::InternalError: return "InternalError";
    }
    return std::to_string(static_cast<int>(returnCode));
}

bool IsRefusal(ReturnCodes returnCode)
{
    switch (returnCode)
    {
    case ReturnCodes::OK:
    case ReturnCodes::NotSent:
    case ReturnCodes::InvalidResponse:
    case ReturnCodes::InvalidHash: return false;
    default: return true;
    }
}
