#pragma once
#include "backend/messages/SignInMessages.h"
#include "backend/requests/Result.h"
#include "engine/core/Event.h"
#include "engine/scene/Component.h"
#include "plugins/kivo/KivoLogController.h"

struct PowerUpData;

// Registers players with the back end and logs them in. The answers are for others to take over.
class AuthenticationController : public Component
{
public:
    using SignInCallback = ResultCallback<LoginResponseDTO>;

    Event<ReturnCodes, const LoginResponseDTO*> OnRegister;
    Event<ReturnCodes, const LoginResponseDTO*> OnLogin;
    Event<ReturnCodes> OnAuthenticate; // after either of them

    void RegisterUserRequest(const RegisterRequestDTO& user, SignInCallback onRegister);
    void LoginUserRequest(const std::string& advertisementId, const std::string& currentApplicationVersion,
                          const std::vector<PowerUpData>& changePowerUpsAmountsList, SignInCallback onLogin);

private:
    void Tell(const char* logText, const LoginResponseDTO* answer, const SignInCallback& callback,
              Event<ReturnCodes, const LoginResponseDTO*>& event);

    KivoLogController _logController{KivoLogLevels::Log, "AuthenticationController"};
};
