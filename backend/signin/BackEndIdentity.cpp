#include "backend/signin/BackEndIdentity.h"

#include "backend/requests/NetworkController.h"
#include "foundation/registry/ControllerManager.h"

void BackEndIdentity::SignUp(const std::string& email, const SecretText& password, Answer onAnswer)
{
    Ask(_signUp, email, password, std::move(onAnswer));
}

void BackEndIdentity::SignIn(const std::string& email, const SecretText& password, Answer onAnswer)
{
    Ask(_signIn, email, password, std::move(onAnswer));
}

void BackEndIdentity::Ask(IdentityOperation& operation, const std::string& email, const SecretText& password,
                          Answer onAnswer)
{
    const auto onComplete = [onAnswer = std::move(onAnswer)](const IdentityResponseDTO* answer)
    {
        if (answer->returnCode != ReturnCodes::OK || answer->token.empty())
            return onAnswer(nullptr);
        const Identity identity{answer->userId, answer->token};
        onAnswer(&identity);
    };
    ControllerManager::Instance->NetworkController->SendAsNobody(operation, {{}, email, password}, onComplete);
}
