#include "backend/signin/BackEndIdentity.h"

#include "backend/requests/NetworkController.h"
#include "foundation/registry/ControllerManager.h"

void BackEndIdentity::SignUp(const std::string& email, const SecretText& password, Answer onAnswer)
{
    Ask("identity/signUp", email, password, std::move(onAnswer));
}

void BackEndIdentity::SignIn(const std::string& email, const SecretText& password, Answer onAnswer)
{
    Ask("identity/signIn", email, password, std::move(onAnswer));
}

void BackEndIdentity::Ask(const char* path, const std::string& email, const SecretText& password, Answer onAnswer)
{
    // One for each call, since it answers only its last caller: the token may be renewed while the player signs in.
    Operation<IdentityRequestDTO, IdentityResponseDTO> operation(path);
    const auto onComplete = [onAnswer = std::move(onAnswer)](const IdentityResponseDTO* answer)
    {
        if (answer->returnCode != ReturnCodes::OK || answer->token.empty())
            return onAnswer(nullptr);
        const Identity identity{answer->userId, answer->token};
        onAnswer(&identity);
    };
    ControllerManager::Instance->NetworkController->SendAsNobody(operation, {{}, email, password}, onComplete);
}
