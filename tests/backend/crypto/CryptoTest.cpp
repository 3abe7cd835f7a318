/*
 * Checks hashing, encryption and the reading of their settings against fixed values and failing
 * input. Before each test the fixture writes a settings file, loads it and rebuilds Secrets, so
 * Known() gives keys that fit. Messages from the console are collected from before that load,
 * which lets tests count what was reported. Cipher answers a failure with an empty result and a
 * warning, whereas CryptoHelper throws.
 */
#include <fstream>
#include <gtest/gtest.h>

#include "backend/crypto/Cipher.h"
#include "backend/crypto/CryptoHelper.h"
#include "backend/crypto/HashStringHelper.h"
#include "backend/crypto/Secrets.h"
#include "engine/core/Console.h"
#include "engine/data/AppSettings.h"
#include "engine/testing/TemporaryFolder.h"

namespace
{
// Two hex digits make a byte, so the key has 32 bytes and the initialisation vector 16.
const std::string Key = "000102030405060708090a0b0c0d0e0f101112131415161718191a1b1c1d1e1f";
const std::string Iv = "000102030405060708090a0b0c0d0e0f";

std::string UsableSettings()
{
    return R"({"backEndCipherKey":")" + Key + R"(","backEndCipherIv":")" + Iv +
           R"(","backEndHashConstant":"ABCDEFGH12345678","legacySettingsPassword":"pass phras",)"
           R"("legacySettingsSalt":"00112233445566778899aabbcc"})";
}

class Crypto : public testing::Test
{
protected:
    void SetUp() override
    {
        _listening = Console::MessageLogged().Subscribe([this](const std::string& text, const std::string&, LogLevel level)
        {
            (level == LogLevel::Error ? _errors : _warnings).push_back(text);
        });
        UseSettings(UsableSettings());
    }
    // The handler captures this, so listening ends before the fixture is destroyed.
    void TearDown() override { _listening.End(); }

    void UseSettings(const std::string& json)
    {
        const TemporaryFolder folder;
        const std::string file = folder.Path() + "/settings.json";
        // The temporary stream closes at the end of this statement, so the file is complete when
        // Load reads it. The folder lasts only until the function returns.
        std::ofstream(file) << json;
        AppSettings::Load(file);
        // Secrets keeps what it worked out from the settings, so a newly loaded file takes effect
        // only after this.
        Secrets::Reload();
    }

    const Secrets& Known() const { return Secrets::Get(); }

    std::vector<std::string> _errors;
    std::vector<std::string> _warnings;
    Subscription _listening;
};
}

// Worked out with other programs: the back end must read it.
TEST_F(Crypto, SpeaksAsTheBackEndDoes)
{
    const std::string body = "eyJzYWx0IjoiNDIiLCJuaWNrbmFtZSI6IkFubmEifQ==";
    const std::string enciphered = "7OzDBXn1XNd5OCso3nFF6EUBEE35xJlmSiMO6sGDQ5bvicID11+muvqY+5niDmOu";
    const std::string hash = "9581a657e35b662ec5ef7aface6c044ff63d46e6";

    EXPECT_EQ(HashStringHelper::GetSha1Hash(body, "42"), hash);
    EXPECT_EQ(Cipher::Encrypt(body, Known().cipherIv, Known().cipherKey), enciphered);
    EXPECT_EQ(Cipher::Decrypt(enciphered, Known().cipherIv, Known().cipherKey), body);

    // Hex digits compare without regard to case. A hash one character short is simply false, not
    // an error.
    EXPECT_TRUE(HashStringHelper::VerifySha1Hash(body, "42", "9581A657E35B662EC5EF7AFACE6C044FF63D46E6"));
    EXPECT_FALSE(HashStringHelper::VerifySha1Hash(body, "43", hash));
    EXPECT_FALSE(HashStringHelper::VerifySha1Hash(body, "42", hash.substr(1)));
}

TEST_F(Crypto, AnswersNothingWhenItFails)
{
    // One byte less than the key needs. "AAAA" below is valid base64 but holds only three bytes,
    // too few for a cipher block. Each of the three failures leaves exactly one warning.
    const std::vector<uint8_t> shortKey(31);
    EXPECT_FALSE(Cipher::Decrypt("no base64!", Known().cipherIv, Known().cipherKey));
    EXPECT_FALSE(Cipher::Decrypt("AAAA", Known().cipherIv, Known().cipherKey));
    EXPECT_FALSE(Cipher::Encrypt("text", Known().cipherIv, shortKey));
    EXPECT_EQ(_warnings.size(), 3u);
}

TEST_F(Crypto, NamesUnusableSettingsOnceAndWithoutTheirValues)
{
    UseSettings(R"({"backEndCipherKey":"xyz","backEndCipherIv":")" + Iv + R"(","backEndHashConstant":"short"})");
    EXPECT_FALSE(Cipher::Encrypt("text", Known().cipherIv, Known().cipherKey));
    // Both calls meet the same bad settings, yet the error appears once. It lists names only, so
    // neither "xyz" nor "short" is shown.
    EXPECT_THROW(CryptoHelper::Decrypt("AAAA"), std::runtime_error);
    ASSERT_EQ(_errors.size(), 1u);
    EXPECT_EQ(_errors[0], "Missing or unusable in the settings file: backEndCipherKey, backEndHashConstant, "
                          "legacySettingsPassword, legacySettingsSalt");
}

TEST_F(Crypto, ReadsSettingsOfEarlierVersions)
{
    EXPECT_EQ(CryptoHelper::Decrypt("9gfa/5EeA3IZpyhpoRvdE67Z83fqR/jMLxWHkBKB5DEeq+vh7RD9sRupC9WQW2m4"),
              "{\"IsAudioMuted\":true}");

    const std::string text = "{\"IsAudioMuted\":true} \u00e9\U0001F600";
    auto stored = CryptoHelper::Encrypt(text);
    EXPECT_EQ(CryptoHelper::Decrypt(stored), text);
    // Base64 that passes through form decoding can have its plus signs turned into spaces, and
    // Decrypt must still read it.
    std::replace(stored.begin(), stored.end(), '+', ' ');
    EXPECT_EQ(CryptoHelper::Decrypt(stored), text);
    EXPECT_THROW(CryptoHelper::Decrypt("AAAA"), std::runtime_error);
}
