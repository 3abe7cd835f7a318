/*
 * Gives the result codes that operations and their rules return; the numbers travel in the
 * answers, so a changed value would be misread by the game. Ok is 200, not 0.
 */
#pragma once
#include <cstdint>

// How it went, in the words of the game.
enum ReturnCode : int32_t
{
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
    DailyGiftAlreadyClaimed = 70,
    PowerUpAlreadyClaimed = 71,
    InvalidLeaderboardBaseId = 118,
    LeaderboardNotEnded = 128,
    Ok = 200,
    BadRequest = 400,
    Unauthorized = 401
};
