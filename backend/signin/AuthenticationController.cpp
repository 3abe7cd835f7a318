#include "backend/signin/AuthenticationController.h"

#include "backend/requests/NetworkController.h"
#include "foundation/registry/ControllerManager.h"

void AuthenticationController::RegisterUserRequest(const RegisterRequestDTO& user, SignInCallback onRegister)
{
    const auto onAnswer = [this, onRegister = std::move(onRegister)](const LoginResponseDTO* answer)
    {
        Tell("On Register User Return Code -> {0}", answer, onRegister, OnRegister);
    };
    ControllerManager::Instance->NetworkController->RegisterRequest(user, Guard(this, onAnswer));
}

void AuthenticationController::LoginUserRequest(const std::string& advertisementId,
                                                const std::string& currentApplicationVersion,
                                                const std::vector<PowerUpData>& changePowerUpsAmountsList,
                                                SignInCallback onLogin)
{
    const auto onAnswer = [this, onLogin = std::move(onLogin)](const LoginResponseDTO* answer)
    {
        Tell("On Login User Return Code -> {0}", answer, onLogin, OnLogin);
    };
    ControllerManager::Instance->NetworkController->LoginRequest(advertisementId, currentApplicationVersion,
                                                                 changePowerUpsAmountsList, Guard(this, onAnswer));
}

void AuthenticationController::Tell(const char* logText, const LoginResponseDTO* answer, const SignInCallback& callback,
                                    Event<ReturnCodes, const LoginResponseDTO*>& event)
{
    const auto code = CodeOf(answer);
    _logController.Log(KivoLogLevels::Warning, Format(logText, NameOf(code)));
    const auto* record = code == ReturnCodes::OK ? answer : nullptr;
    SafeInvoke(callback, code, record);
    event.Raise(code, record);
    OnAuthenticate.Raise(code);
}
