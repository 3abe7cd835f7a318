#include "backend/signin/AccountKeys.h"

#include "engine/core/Format.h"
#include "engine/core/Random.h"
#include "foundation/util/CommonUtil.h"

namespace
{
std::string NewKey()
{
    constexpr size_t length = 62;
    const auto text = Format("{0}{1}", Entropy::NewGuid(), Random::Range(1, 1'000'000'000));
    return CommonUtil::ComputeSha256Hash(text).substr(0, length);
}

std::string WithoutEnding(std::string host)
{
    constexpr std::string_view ending = ".com";
    for (size_t at = host.find(ending); at != std::string::npos; at = host.find(ending))
        host.erase(at, ending.size());
    return host;
}
} // namespace

AccountKeys AccountKeys::GenerateAndReturnRandomKeys()
{
    return {NewKey(), NewKey(), NewKey()};
}

std::optional<AccountKeys> AccountKeys::From(const std::string& email, const SecretText& password)
{
    const size_t at = email.find('@');
    if (at == std::string::npos)
        return {};
    const AccountKeys keys{email.substr(0, at), WithoutEnding(email.substr(at + 1)), password};
    return keys.AreWhole() && keys.CreateAndReturnUserEmailFromKeys() == email ? std::optional(keys) : std::nullopt;
}

std::string AccountKeys::CreateAndReturnUserEmailFromKeys() const
{
    return Format("{0}@{1}.com", Key1, Key2);
}
