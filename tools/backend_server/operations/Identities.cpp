// Who may sign in at all. See identity.md.
#include <algorithm>

#include "tools/backend_server/operations/Operations.h"
#include "tools/backend_server/wire/Encoding.h"

namespace
{
struct Credentials
{
    std::string email;
    std::string password;

    RECORD_FIELDS(email, password)
};

struct IdentityAnswer : BaseAnswer
{
    std::string userId;
    std::string token;

    using BaseAnswer::BaseAnswer;
    RECORD_FIELDS_AFTER(BaseAnswer, userId, token)
};

IdentityAnswer WithNewToken(Player& player)
{
    constexpr size_t DevicesAtOnce = 20;
    IdentityAnswer answer;
    answer.userId = player.userId;
    answer.token = ToHex(RandomBytes(16));
    player.tokenHashes.push_back(TokenHash(answer.token));
    if (player.tokenHashes.size() > DevicesAtOnce)
        player.tokenHashes.erase(player.tokenHashes.begin());
    return answer;
}

IdentityAnswer SignUp(Players& all, const Credentials& request)
{
    if (request.email.empty())
        return InvalidEmail;
    if (request.password.empty())
        return InvalidPassword;
    if (all.FindByEmail(request.email))
        return UserAlreadyExist;

    Player& player = all.Add(request.email);
    player.passwordHashes = {PasswordHash(request.password, request.email)};
    return WithNewToken(player);
}

IdentityAnswer SignIn(Players& all, const Credentials& request)
{
    Player* const player = all.FindByEmail(request.email);
    if (!player)
        return UserNotExist;
    if (!player->KnowsPassword(request.password))
        return InvalidPassword;
    return WithNewToken(*player);
}
}

void AddIdentities(Operations& operations)
{
    operations.Add("identity/signUp", &SignUp);
    operations.Add("identity/signIn", &SignIn);
}
