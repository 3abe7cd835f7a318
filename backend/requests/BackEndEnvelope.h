#pragma once
#include <stdexcept>
#include <string>
#include <string_view>

#include "backend/messages/BaseMessages.h"
#include "engine/core/Format.h"
#include "engine/data/Record.h"
#include "engine/net/HttpClient.h"
#include "plugins/kivo/KivoActionExtension.h"
#include "plugins/kivo/KivoLogController.h"

// How one request travels to the back end, and its answer back: enciphered, and signed with a hash
// over the user's id. It keeps what the request was sent with, since that can change until the answer comes.
class BackEndEnvelope
{
public:
    std::string ServerUrl; // ends in "/"; empty: there is no back end
    std::string UserId;
    SecretText Token;
    float ConnectTimeout = 10; // seconds
    float Timeout = 15;
    Callback<const BaseResponseDTO&> OnVerified; // an answer is really the back end's
    Callback<> OnTokenRefused;

    template <class Request>
    HttpRequest PrepareRequest(const std::string& path, const Request& requestData) const
    {
        LogRequest(path, ToLogText(requestData));
        return PrepareAppRequest(path, requestData.salt, ToJson(requestData));
    }

    // Never throws: the return code tells what went wrong.
    template <class Answer>
    Answer ValidateAndParseResponse(const HttpResponse& response) const;

private:
    HttpRequest PrepareAppRequest(const std::string& path, const std::string& salt, const std::string& json) const;
    void AddHashToRequest(HttpRequest& request, const std::string& data, const std::string& salt) const;
    void AddSessionCookie(HttpRequest& request) const;
    void LogRequest(const std::string& path, const std::string& logText) const;

    static bool CheckResponseValid(const HttpResponse& response);
    bool IsHashValid(const HttpResponse& response, const std::string& data, const std::string& salt) const;

    // Whatever isn't ASCII becomes question marks. Reading throws.
    static std::string EncodeTo64(std::string_view text);
    static std::string DecodeFrom64(std::string_view base64);
    static std::string EncryptRequestJson(const std::string& data);
    static std::string DecryptResponseJson(const std::string& json);

    static void Log(KivoLogLevels level, const std::string& text);
};

template <class Answer>
Answer BackEndEnvelope::ValidateAndParseResponse(const HttpResponse& response) const
{
    Answer answer;
    if (!CheckResponseValid(response))
    {
        const bool isTokenRefused = response.status == 401;
        answer.returnCode = isTokenRefused ? ReturnCodes::Unauthorized : ReturnCodes::InvalidResponse;
        if (isTokenRefused)
            SafeInvoke(OnTokenRefused);
        return answer;
    }
    try
    {
        const std::string data = DecryptResponseJson(response.body);
        std::string error;
        if (!FromJson(DecodeFrom64(data), answer, &error))
            throw std::runtime_error(error);
        if (IsHashValid(response, data, answer.salt))
            SafeInvoke(OnVerified, answer);
        else
            answer.returnCode = ReturnCodes::InvalidHash;
    }
    catch (const std::exception& exception)
    {
        Log(KivoLogLevels::Error, Format("ValidateAndParseResponse -> Exception: {0}", exception.what()));
    }
    return answer;
}
