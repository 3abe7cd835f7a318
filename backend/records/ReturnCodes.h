#pragma once
#include <string>

// How a request to the back end went. It may answer numbers that have no name here.
enum class ReturnCodes : int
{
    NotSent = 0, // also: the answer couldn't be read
    InvalidResponse = 1, // made here: no answer, or none that counts
    MissingParameter = 10,
    UserNotExist = 20,
    UserAlreadyExist = 21,
    LinkedUserSameWithCurrent = 25,
    InvalidEmail = 30,
    InvalidPassword = 31,
    NicknameAlreadyExist = 34,
    InsufficientCrystal = 40,
    CollectCrystalLimitReached = 41,
    InsufficientGold = 45,
    PetNameAlreadyExist = 60,
    AllPetInventoryAlreadyReturned = 61,
    AllPetLeaderboardAlreadyReturned = 62,
    DailyGiftAlreadyClaimed = 70,
    PowerUpAlreadyClaimed = 71,
    InvalidLeaderboardId = 116,
    MissingLeaderboardId = 117,
    InvalidLeaderboardBaseId = 118,
    MissingLeaderboardBaseId = 119,
    InvalidLeaderboardGroupId = 120,
    MissingLeaderboardGroupId = 121,
    InvalidLeaderboardData = 122,
    MissingLeaderboardData = 123,
    JustJoinedToLeaderboard = 124,
    AlreadyJoinedToLeaderboard = 125,
    NotJoinedToLeaderboard = 126,
    LeaderboardAlreadyEnded = 127,
    LeaderboardNotEnded = 128,
    MissingLeaderboardVariables = 129,
    LeaderboardUserScoreHigherThanPrevious = 130,
    LeaderboardNotEnoughUsers = 131,
    InvalidHash = 180, // made here
    OK = 200,
    BadRequest = 400,
    Unauthorized = 401, // made here from the same HTTP status
    Forbidden = 403,
    RequestTimeout = 408,
    Locked = 423, // the player is blocked
    TooManyRequest = 429,
    InternalError = 500
};

// For logs: the name, or the number when there is none.
std::string NameOf(ReturnCodes returnCode);

// Any other failure leaves open whether the back end has booked what it was told: only its answer got lost.
bool IsRefusal(ReturnCodes returnCode);
