/*
 * Ties accounts to Facebook, Apple and Google identities and finds such accounts again. A look-up
 * sends an id with a token and gets back an email and a password, which the three answer types
 * inherit from one shared struct. Linking sends the same kind of proof but gets back just the id,
 * and the unlink answers derive from the link answers. Recovering an account of the early version
 * starts from an email and a password instead.
 */
#pragma once
#include "backend/messages/BaseMessages.h"
#include "backend/records/PetDTO.h"

// Accounts that belong to a social identity or to an early version of the game, and linking them.

// Each look-up answers with what signs the owner of the identity in, so the request proves that the
// player is the owner.

struct GetUserFromFacebookIdRequestDTO : BaseRequestDTO
{
    std::string facebookId;
    SecretText facebookAccessToken;

    RECORD_FIELDS_AFTER(BaseRequestDTO, facebookId, facebookAccessToken)
};

struct GetUserFromAppleIdRequestDTO : BaseRequestDTO
{
    std::string appleUserId;
    SecretText appleIdentityToken;

    RECORD_FIELDS_AFTER(BaseRequestDTO, appleUserId, appleIdentityToken)
};

struct GetUserFromGoogleIdRequestDTO : BaseRequestDTO
{
    std::string googleUserId;
    SecretText googleIdToken;

    RECORD_FIELDS_AFTER(BaseRequestDTO, googleUserId, googleIdToken)
};

struct GetUserFromSocialIdResponseDTO : BaseResponseDTO
{
    std::string email;
    SecretText password;
    std::string nickname;
    // Null until an answer fills it, so test it before showing the pet.
    SharedPet pet;

    RECORD_FIELDS_AFTER(BaseResponseDTO, email, password, nickname, pet)
};

// The empty types keep the three answers distinct for the compiler, while one function taking
// GetUserFromSocialIdResponseDTO can handle them all.
struct GetUserFromFacebookIdResponseDTO : GetUserFromSocialIdResponseDTO
{
};
struct GetUserFromAppleIdResponseDTO : GetUserFromSocialIdResponseDTO
{
};
struct GetUserFromGoogleIdResponseDTO : GetUserFromSocialIdResponseDTO
{
};

struct RecoverAlphaRequestDTO : BaseRequestDTO
{
    std::string email;
    SecretText password;

    RECORD_FIELDS_AFTER(BaseRequestDTO, email, password)
};

// Brings its own email and password, so read the credentials from here and don't assume that the
// ones sent still hold.
struct RecoverAlphaResponseDTO : BaseResponseDTO
{
    std::string email;
    SecretText password;
    SharedPet pet;

    RECORD_FIELDS_AFTER(BaseResponseDTO, email, password, pet)
};

struct LinkFacebookRequestDTO : BaseRequestDTO
{
    std::string facebookId;
    SecretText facebookAccessToken;

    RECORD_FIELDS_AFTER(BaseRequestDTO, facebookId, facebookAccessToken)
};

struct LinkFacebookResponseDTO : BaseResponseDTO
{
    std::string facebookId;

    RECORD_FIELDS_AFTER(BaseResponseDTO, facebookId)
};

struct UnlinkFacebookRequestDTO : BaseRequestDTO
{
};
// Has the same facebookId member as after linking, so one piece of code can take over the id from
// either answer.
struct UnlinkFacebookResponseDTO : LinkFacebookResponseDTO
{
};

struct LinkAppleRequestDTO : BaseRequestDTO
{
    std::string appleUserId;
    SecretText appleIdentityToken;
    // Goes with linking only; the look-up by Apple id makes do with the identity token.
    SecretText appleAuthorizationCode;

    RECORD_FIELDS_AFTER(BaseRequestDTO, appleUserId, appleIdentityToken, appleAuthorizationCode)
};

struct LinkAppleResponseDTO : BaseResponseDTO
{
    // The request calls it appleUserId, this answer and AccountDataDTO call it appleId. Leave the
    // names as they are, since both sides have to agree on them.
    std::string appleId;

    RECORD_FIELDS_AFTER(BaseResponseDTO, appleId)
};

struct UnlinkAppleRequestDTO : BaseRequestDTO
{
};
struct UnlinkAppleResponseDTO : LinkAppleResponseDTO
{
};

struct LinkGoogleRequestDTO : BaseRequestDTO
{
    std::string googleUserId;
    SecretText googleIdToken;

    RECORD_FIELDS_AFTER(BaseRequestDTO, googleUserId, googleIdToken)
};

struct LinkGoogleResponseDTO : BaseResponseDTO
{
    std::string googleId;

    RECORD_FIELDS_AFTER(BaseResponseDTO, googleId)
};

struct UnlinkGoogleRequestDTO : BaseRequestDTO
{
};
struct UnlinkGoogleResponseDTO : LinkGoogleResponseDTO
{
};
