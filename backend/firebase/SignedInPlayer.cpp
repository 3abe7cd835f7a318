#include <algorithm>
#include <cmath>
#include <cstdlib>

#include "backend/firebase/FirebaseController.h"
#include "engine/core/Time.h"
#include "plugins/kivo/KivoActionExtension.h"

namespace
{
constexpr int MinutesBetweenTokens = 30;
constexpr float SecondsForAnswer = 60;
constexpr float LongestPause = 60; // between tries that fail
constexpr float ShortPause = 10;   // while the back end refuses what the player wants

// On the wall clock: a token also grows old while the app is away.
int Minutes()
{
    return static_cast<int>(DeviceClock::UtcSeconds() / 60);
}

// Also when that clock was set back.
int MinutesSince(int minutes)
{
    return std::abs(Minutes() - minutes);
}
} // namespace

void FirebaseController::SignUp(const std::string& email, const SecretText& password, Callback<bool> onEnd)
{
    Identify(&IdentityService::SignUp, email, password, std::move(onEnd));
}

void FirebaseController::SignIn(const std::string& email, const SecretText& password, Callback<bool> onEnd)
{
    Identify(&IdentityService::SignIn, email, password, std::move(onEnd));
}

void FirebaseController::SignOut()
{
    _updateTokenCoroutine.Stop();
    Token.clear();
    _userId.clear();
}

void FirebaseController::OnTokenRefused(const SecretText& token)
{
    if (token != Token) // a late answer, of an older one
        return;
    _isTokenRefused = true;
    if (_hasLastTryFailed) // but now the back end is there
        _secondsUntilNextToken = std::min(_secondsUntilNextToken, ShortPause);
}

void FirebaseController::Identify(IdentityRequest request, const std::string& email, const SecretText& password,
                                  Callback<bool> onEnd)
{
    if (!_identityService)
        return SafeInvoke(onEnd, false);
    const auto onAnswer = [this, email, password, onEnd = std::move(onEnd)](const Identity* identity)
    {
        if (!identity)
            return SafeInvoke(onEnd, false);
        TakeIdentity(*identity, OnGetToken);
        _updateTokenCoroutine.Stop();
        _updateTokenCoroutine = StartRoutine(UpdateToken(email, password));
        SafeInvoke(onEnd, true);
    };
    ((*_identityService).*request)(email, password, Guard(this, onAnswer));
}

void FirebaseController::TakeIdentity(const Identity& identity, Event<const std::string&>& event)
{
    _userId = identity.UserId;
    Token = identity.Token;
    _lastTokenUpdateTimestampInMinutes = Minutes();
    _isTokenRefused = false;
    _tokenFailures.Reset();
    event.Raise(Token);
}

Routine FirebaseController::UpdateToken(std::string email, SecretText password)
{
    while (true)
    {
        // Asked in every frame, so also at once when the player comes back after hours.
        co_await While([this]
        {
            return !_isTokenRefused && MinutesSince(_lastTokenUpdateTimestampInMinutes) < MinutesBetweenTokens;
        });
        _secondsUntilNextToken = SecondsForAnswer;
        _hasLastTryFailed = false;
        const auto onAnswer = [this, asked = Minutes()](const Identity* identity)
        {
            // An answer may have waited for hours while the app was away.
            if (identity && MinutesSince(asked) < MinutesBetweenTokens)
                return TakeIdentity(*identity, OnUpdateToken);
            // A phone often wakes before its network.
            _hasLastTryFailed = true;
            _tokenFailures.OnFailed();
            _secondsUntilNextToken = std::min(_tokenFailures.BeginWait(), LongestPause);
        };
        _identityService->SignIn(email, password, Guard(this, onAnswer));
        const double tried = DeviceClock::UtcSeconds();
        co_await While([this, tried] { return std::fabs(DeviceClock::UtcSeconds() - tried) < _secondsUntilNextToken; });
    }
}
