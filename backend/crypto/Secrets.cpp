#include "backend/crypto/Secrets.h"

#include <algorithm>
#include <cctype>

#include "engine/core/Console.h"
#include "engine/data/AppSettings.h"
#include "foundation/util/CommonUtil.h"

namespace
{
class SecretsReader
{
public:
    std::string Text(const char* name, size_t length, int (*isAllowed)(int))
    {
        const auto text = AppSettings::Text(name);
        if (text.size() == length &&
            std::all_of(text.begin(), text.end(), [=](unsigned char c) { return isAllowed(c); }))
            return text;
        _unusable += _unusable.empty() ? "" : ", ";
        _unusable += name;
        return "";
    }

    std::vector<uint8_t> Bytes(const char* name, size_t count)
    {
        return CommonUtil::ConvertHexToByteArray(Text(name, count * 2, std::isxdigit));
    }

    const std::string& Unusable() const { return _unusable; }

private:
    std::string _unusable;
};
}

Secrets& Secrets::Current()
{
    static Secrets secrets = Read();
    return secrets;
}

Secrets Secrets::Read()
{
    SecretsReader reader;
    Secrets secrets;
    secrets.cipherKey = reader.Bytes("backEndCipherKey", 32);
    secrets.cipherIv = reader.Bytes("backEndCipherIv", 16);
    secrets.hashConstant = reader.Text("backEndHashConstant", 16, std::isalnum);
    secrets.legacyPassword = reader.Text("legacySettingsPassword", 10, std::isprint);
    secrets.legacySalt = reader.Bytes("legacySettingsSalt", 13);

    if (!reader.Unusable().empty())
        Console::Error("Missing or unusable in the settings file: " + reader.Unusable());
    return secrets;
}
