#include "backend/requests/BackEndEnvelope.h"

#include <algorithm>

#include "backend/crypto/Cipher.h"
#include "backend/crypto/HashStringHelper.h"
#include "backend/crypto/Secrets.h"
#include "foundation/util/Base64.h"
#include "foundation/util/Utf8.h"

namespace
{
// "/user/getPet" of "https://host/user/getPet".
std::string PathOf(const std::string& address)
{
    const auto host = address.find("://");
    const auto path = host == address.npos ? address.npos : address.find('/', host + 3);
    return path == address.npos ? address : address.substr(path);
}

// Others would end the cookie and begin something else.
bool IsUsableInCookie(const std::string& value)
{
    return std::ranges::none_of(value, [](unsigned char c) { return c <= ' ' || c == ';' || c == 0x7f; });
}
} // namespace

HttpRequest BackEndEnvelope::PrepareAppRequest(const std::string& path, const std::string& salt,
                                               const std::string& json) const
{
    HttpRequest request;
    request.address = ServerUrl.empty() ? "" : ServerUrl + path;
    request.connectTimeout = ConnectTimeout;
    request.timeout = Timeout;
    request.headers.push_back({"Content-Type", "application/json; charset=UTF-8"});

    const std::string data = EncodeTo64(json);
    AddHashToRequest(request, data, salt);
    AddSessionCookie(request);
    request.body = EncryptRequestJson(data);
    return request;
}

void BackEndEnvelope::AddHashToRequest(HttpRequest& request, const std::string& data, const std::string& salt) const
{
    request.headers.push_back({"hash", HashStringHelper::GetSha1Hash(data, salt + UserId)});
    request.headers.push_back({"hash-algorithm", "sha1"});
}

void BackEndEnvelope::AddSessionCookie(HttpRequest& request) const
{
    if (IsUsableInCookie(Token))
        request.headers.push_back({"Cookie", "__session=" + Token});
    else
        Log(KivoLogLevels::Warning, "The sign-in token can't be sent");
}

void BackEndEnvelope::LogRequest(const std::string& path, const std::string& logText) const
{
    Log(KivoLogLevels::Log,
        Format("PrepareAppRequest -> URL: {0} - Data JSON: {1} ", PathOf(ServerUrl + path), logText));
}

bool BackEndEnvelope::CheckResponseValid(const HttpResponse& response)
{
    return response.status == 200 && !response.body.empty();
}

bool BackEndEnvelope::IsHashValid(const HttpResponse& response, const std::string& data, const std::string& salt) const
{
    return HashStringHelper::VerifySha1Hash(data, salt + UserId, response.Header("hash"));
}

std::string BackEndEnvelope::EncodeTo64(std::string_view text)
{
    return EncodeBase64(ToAscii(text));
}

std::string BackEndEnvelope::DecodeFrom64(std::string_view base64)
{
    const auto bytes = DecodeBase64(base64);
    if (!bytes)
        throw std::runtime_error("the answer isn't base64");
    std::string text(bytes->begin(), bytes->end());
    std::ranges::replace_if(
        text, [](unsigned char c) { return c > 127; }, '?');
    return text;
}

std::string BackEndEnvelope::EncryptRequestJson(const std::string& data)
{
    const auto& secrets = Secrets::Get();
    return ToJson(EncryptedRequestDTO{Cipher::Encrypt(data, secrets.cipherIv, secrets.cipherKey).value_or("")});
}

std::string BackEndEnvelope::DecryptResponseJson(const std::string& json)
{
    EncryptedResponseDTO envelope;
    std::string error;
    if (!FromJson(json, envelope, &error))
        throw std::runtime_error(error);
    const auto& secrets = Secrets::Get();
    const auto text = Cipher::Decrypt(envelope.encryptedResponseJson, secrets.cipherIv, secrets.cipherKey);
    if (!text)
        throw std::runtime_error("the answer can't be deciphered");

    // The first and the last character mean nothing.
    const auto characters = DecodeUtf8(*text);
    if (characters.size() < 2)
        throw std::runtime_error("the answer is too short");
    return EncodeUtf8(std::u32string_view(characters).substr(1, characters.size() - 2));
}

void BackEndEnvelope::Log(KivoLogLevels level, const std::string& text)
{
    static const KivoLogController logController(KivoLogLevels::Log, "NetworkController");
    logController.Log(level, text);
}
