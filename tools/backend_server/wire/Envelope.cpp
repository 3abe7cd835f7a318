/*
 * Opens enciphered requests and seals answers, with AES-256-CBC between two layers of base64.
 * OpenRequest takes the text out of the outer JSON, deciphers it and decodes it to the inner JSON;
 * Write and then SealAnswer go the other way. A Letter carries the inner base64 beside the JSON,
 * as that text is what gets hashed and sealed. Both directions use the same EnvelopeSecrets.
 */
#include "tools/backend_server/wire/Envelope.h"

#include <algorithm>
#include <cctype>
#include <memory>

#include <openssl/evp.h>

#include "engine/data/Record.h"
#include "tools/backend_server/wire/Encoding.h"

namespace
{
struct EncipheredRequest
{
    std::string encryptedRequestJson;
    RECORD_FIELDS(encryptedRequestJson)
};

struct EncipheredAnswer
{
    std::string encryptedResponseJson;
    RECORD_FIELDS(encryptedResponseJson)
};

constexpr int Encrypting = 1;
constexpr int Decrypting = 0;

std::optional<std::string> RunCipher(const EnvelopeSecrets& secrets, std::string_view input, int direction)
{
    const std::unique_ptr<EVP_CIPHER_CTX, decltype(&EVP_CIPHER_CTX_free)> cipher(EVP_CIPHER_CTX_new(),
                                                                                 &EVP_CIPHER_CTX_free);
    // Room for the padding, which adds 1 to 16 bytes: 20 bytes become 32, and so do 16.
    std::string output(input.size() + 16, '\0');
    auto* const bytes = reinterpret_cast<unsigned char*>(output.data());
    int size = 0;
    int rest = 0;
    // When deciphering, input that isn't whole blocks or ends in wrong padding fails in the last
    // call and gives an empty result.
    if (!EVP_CipherInit_ex(cipher.get(), EVP_aes_256_cbc(), nullptr, secrets.Key.data(), secrets.Iv.data(),
                           direction) ||
        !EVP_CipherUpdate(cipher.get(), bytes, &size, reinterpret_cast<const unsigned char*>(input.data()),
                          static_cast<int>(input.size())) ||
        !EVP_CipherFinal_ex(cipher.get(), bytes + size, &rest))
        return {};
    output.resize(static_cast<size_t>(size + rest));
    return output;
}

template <size_t Size>
std::string Text(const std::array<uint8_t, Size>& bytes)
{
    return {bytes.begin(), bytes.end()};
}
}

EnvelopeSecrets EnvelopeSecrets::New()
{
    // Read has a value here because the lengths fit: 32 bytes, 16 bytes, and 8 bytes written as
    // the 16 hex digits of HashConstant.
    return *Read(ToHex(RandomBytes(32)), ToHex(RandomBytes(16)), ToHex(RandomBytes(8)));
}

std::optional<EnvelopeSecrets> EnvelopeSecrets::Read(const std::string& hexKey, const std::string& hexIv,
                                                     const std::string& hashConstant)
{
    EnvelopeSecrets secrets;
    const auto key = FromHex(hexKey);
    const auto iv = FromHex(hexIv);
    // Checked before the copies below, since a longer text would be written past the end of the
    // arrays. HashConstant stays text: 16 characters, not decoded.
    if (!key || key->size() != secrets.Key.size() || !iv || iv->size() != secrets.Iv.size() ||
        hashConstant.size() != 16)
        return {};
    std::copy(key->begin(), key->end(), secrets.Key.begin());
    std::copy(iv->begin(), iv->end(), secrets.Iv.begin());
    secrets.HashConstant = hashConstant;
    return secrets;
}

std::string EnvelopeSecrets::HexKey() const
{
    return ToHex(Text(Key));
}

std::string EnvelopeSecrets::HexIv() const
{
    return ToHex(Text(Iv));
}

std::optional<Envelope::Letter> Envelope::OpenRequest(const std::string& body) const
{
    EncipheredRequest enciphered;
    if (!FromJson(body, enciphered))
        return {};
    // Decipher undoes the outer base64 and the cipher, FromBase64 the inner one; a failure in
    // either gives no letter.
    const auto text = Decipher(enciphered.encryptedRequestJson);
    const auto json = text ? FromBase64(*text) : std::nullopt;
    if (!json)
        return {};
    return Letter{*text, *json};
}

Envelope::Letter Envelope::Write(const std::string& json) const
{
    return {ToBase64(json), json};
}

// Takes the Text of a Letter, not its Json. Base64 holds no quotation marks, so nothing inside
// needs escaping.
std::string Envelope::SealAnswer(const std::string& text) const
{
    // The game drops the first character and the last.
    return ToJson(EncipheredAnswer{Encipher('"' + text + '"')});
}

std::string Envelope::Hash(const std::string& salt, const std::string& userId, const std::string& text) const
{
    // Joined in this order and without separators; another order would give another hash. The
    // result is the 40 hex digits of a SHA-1.
    const std::string hashed = _secrets.HashConstant + salt + userId + text;
    unsigned char hash[EVP_MAX_MD_SIZE];
    unsigned int size = 0;
    EVP_Digest(hashed.data(), hashed.size(), hash, &size, EVP_sha1(), nullptr);
    return ToHex({reinterpret_cast<char*>(hash), size});
}

std::string Envelope::Encipher(std::string_view text) const
{
    // A failing cipher throws here, because value() finds nothing, while Decipher answers with an
    // empty optional.
    return ToBase64(RunCipher(_secrets, text, Encrypting).value());
}

std::optional<std::string> Envelope::Decipher(std::string_view base64) const
{
    const auto bytes = FromBase64(base64);
    return bytes ? RunCipher(_secrets, *bytes, Decrypting) : std::nullopt;
}
