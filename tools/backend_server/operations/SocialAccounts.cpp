// A player's accounts elsewhere, by which a second device finds the player. They count only with the
// proof that the device was given there: see identity.md.
#include "tools/backend_server/operations/Operations.h"
#include "tools/backend_server/wire/Encoding.h"

namespace
{
// Where an account of each kind is kept.
using Account = std::string Player::*;

// An empty id is refused whatever the proof, because an account that isn't linked is kept as an
// empty string and FindOwner would match the first player without one. For the id "42" just
// "proof-of-42" passes.
bool IsProof(const std::string& proof, const std::string& id)
{
    return !id.empty() && proof == "proof-of-" + id;
}

// Gives the first registered player who holds this id, or null. That may be the caller's own
// record, so LookUp and Link both compare the result with &caller.Me. The id must not be empty,
// which IsProof has ruled out by then.
Player* FindOwner(const Caller& caller, Account account, const std::string& id)
{
    return caller.All.Find([&](const Player& player) { return player.isRegistered && player.*account == id; });
}

// The inherited constructors let a function return a bare ReturnCode; the other fields then stay
// at their defaults.
struct FoundPlayer : BaseAnswer
{
    std::string email;
    std::string password;
    std::string nickname;
    PetDTO pet;

    using BaseAnswer::BaseAnswer;
    RECORD_FIELDS_AFTER(BaseAnswer, email, password, nickname, pet)
};

// We keep no password that could be told, so the asking device gets one of its own.
FoundPlayer Show(Player& player)
{
    FoundPlayer answer;
    answer.email = player.email;
    answer.password = ToHex(RandomBytes(31));
    answer.nickname = player.nickname;
    if (const PetDTO* pet = player.EquippedPet())
        answer.pet = *pet;
    // Appended, not put in place of the others, so that devices with an earlier password can still
    // use it. The hash takes in the email exactly as KnowsPassword does; if one of the two
    // changes, the new password no longer matches.
    player.passwordHashes.push_back(PasswordHash(answer.password, player.email));
    return answer;
}

// The proof comes first, so a wrong one gets Unauthorized whether or not the account is known. If
// the caller is the owner, Show is skipped and no further password is added.
FoundPlayer LookUp(const Caller& caller, Account account, const std::string& id, const std::string& proof)
{
    if (!IsProof(proof, id))
        return Unauthorized;
    Player* const owner = FindOwner(caller, account, id);
    if (!owner)
        return UserNotExist;
    return owner == &caller.Me ? FoundPlayer(LinkedUserSameWithCurrent) : Show(*owner);
}

// Linking an id that the caller already holds is Ok and changes nothing. A different id replaces
// the one linked before, without an unlink in between.
ReturnCode Link(const Caller& caller, Account account, const std::string& id, const std::string& proof)
{
    if (!IsProof(proof, id))
        return Unauthorized;
    const Player* const owner = FindOwner(caller, account, id);
    if (owner && owner != &caller.Me)
        return UserAlreadyExist;
    caller.Me.*account = id;
    return Ok;
}

struct FacebookRequest
{
    std::string facebookId;
    std::string facebookAccessToken;
    RECORD_FIELDS(facebookId, facebookAccessToken)
};

struct FacebookAnswer : BaseAnswer
{
    std::string facebookId;
    RECORD_FIELDS_AFTER(BaseAnswer, facebookId)
};

struct AppleRequest
{
    std::string appleUserId;
    std::string appleIdentityToken;
    RECORD_FIELDS(appleUserId, appleIdentityToken)
};

struct AppleAnswer : BaseAnswer
{
    std::string appleId;
    RECORD_FIELDS_AFTER(BaseAnswer, appleId)
};

struct GoogleRequest
{
    std::string googleUserId;
    std::string googleIdToken;
    RECORD_FIELDS(googleUserId, googleIdToken)
};

struct GoogleAnswer : BaseAnswer
{
    std::string googleId;
    RECORD_FIELDS_AFTER(BaseAnswer, googleId)
};

FoundPlayer GetUserFromFacebookId(const Caller& caller, const FacebookRequest& request)
{
    return LookUp(caller, &Player::facebookId, request.facebookId, request.facebookAccessToken);
}

FoundPlayer GetUserFromAppleId(const Caller& caller, const AppleRequest& request)
{
    return LookUp(caller, &Player::appleId, request.appleUserId, request.appleIdentityToken);
}

FoundPlayer GetUserFromGoogleId(const Caller& caller, const GoogleRequest& request)
{
    return LookUp(caller, &Player::googleId, request.googleUserId, request.googleIdToken);
}

FacebookAnswer LinkFacebook(const Caller& caller, const FacebookRequest& request)
{
    const auto code = Link(caller, &Player::facebookId, request.facebookId, request.facebookAccessToken);
    // The id is read after Link has run: the new one on success, the one still linked after a
    // refusal. With "A" linked and "B" owned by somebody else, the answer is UserAlreadyExist and
    // "A".
    return {code, caller.Me.facebookId};
}

AppleAnswer LinkApple(const Caller& caller, const AppleRequest& request)
{
    const auto code = Link(caller, &Player::appleId, request.appleUserId, request.appleIdentityToken);
    return {code, caller.Me.appleId};
}

GoogleAnswer LinkGoogle(const Caller& caller, const GoogleRequest& request)
{
    const auto code = Link(caller, &Player::googleId, request.googleUserId, request.googleIdToken);
    return {code, caller.Me.googleId};
}

// The member is a template argument, so that each kind gets a plain function of its own to
// register. Clearing an account that isn't linked does no harm, and the answer is Ok's default
// with an empty id.
template <class Answer, Account account>
Answer Unlink(const Caller& caller, const NoFields&)
{
    (caller.Me.*account).clear();
    return {};
}

struct RecoverRequest
{
    std::string email;
    std::string password;
    RECORD_FIELDS(email, password)
};

struct RecoveredPlayer : BaseAnswer
{
    std::string email;
    std::string password;
    PetDTO pet;

    using BaseAnswer::BaseAnswer;
    RECORD_FIELDS_AFTER(BaseAnswer, email, password, pet)
};

// The way back by email and password instead of a linked account. FindByEmail also finds players
// who aren't registered, so that is checked here. Show adds one more password, and the one just
// used stays valid.
RecoveredPlayer RecoverAlpha(const Caller& caller, const RecoverRequest& request)
{
    Player* const owner = caller.All.FindByEmail(request.email);
    if (!owner || !owner->isRegistered)
        return UserNotExist;
    if (!owner->KnowsPassword(request.password))
        return InvalidPassword;
    const FoundPlayer found = Show(*owner);
    RecoveredPlayer answer;
    answer.email = found.email;
    answer.password = found.password;
    answer.pet = found.pet;
    return answer;
}
}

void AddSocialAccounts(Operations& operations)
{
    operations.Add("user/getUserFromFacebookId", &GetUserFromFacebookId);
    operations.Add("user/getUserFromAppleId", &GetUserFromAppleId);
    operations.Add("user/getUserFromGoogleId", &GetUserFromGoogleId);
    operations.Add("user/linkFacebook", &LinkFacebook);
    operations.Add("user/linkApple", &LinkApple);
    operations.Add("user/linkGoogle", &LinkGoogle);
    // The answer type and the member have to name the same account: a mixed pair would compile and
    // clear the wrong one.
    operations.Add("user/unlinkFacebook", &Unlink<FacebookAnswer, &Player::facebookId>);
    operations.Add("user/unlinkApple", &Unlink<AppleAnswer, &Player::appleId>);
    operations.Add("user/unlinkGoogle", &Unlink<GoogleAnswer, &Player::googleId>);
    operations.Add("user/recoverAlpha", &RecoverAlpha);
}
