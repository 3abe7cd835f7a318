#pragma once
#include "backend/firebase/IdentityService.h"
#include "backend/messages/BaseMessages.h"

struct IdentityRequestDTO : BaseRequestDTO
{
    std::string email;
    SecretText password;

    RECORD_FIELDS_AFTER(BaseRequestDTO, email, password)
};

struct IdentityResponseDTO : BaseResponseDTO
{
    std::string userId;
    SecretText token;

    RECORD_FIELDS_AFTER(BaseResponseDTO, userId, token)
};

// The back end itself tells who a player is.
class BackEndIdentity : public IdentityService
{
public:
    void SignUp(const std::string& email, const SecretText& password, Answer onAnswer) override;
    void SignIn(const std::string& email, const SecretText& password, Answer onAnswer) override;

private:
    static void Ask(const char* path, const std::string& email, const SecretText& password, Answer onAnswer);
};
