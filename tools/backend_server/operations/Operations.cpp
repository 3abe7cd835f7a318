#include "tools/backend_server/operations/Operations.h"

#include "engine/core/Random.h"
#include "tools/backend_server/rules/Calendar.h"

namespace
{
template <class Map>
const typename Map::mapped_type* FindIn(const Map& map, const std::string& path)
{
    const auto found = map.find(path);
    return found == map.end() ? nullptr : &found->second;
}
}

Operations::Operations()
{
    AddIdentities(*this);
    AddSignIn(*this);
    AddSocialAccounts(*this);
    AddAccount(*this);
    AddPets(*this);
    AddSync(*this);
    AddLeaderboards(*this);
    AddMatchmaker(*this);
}

const Operations::OfPlayer* Operations::FindForPlayers(const std::string& path) const
{
    return FindIn(_ofPlayers, path);
}

const Operations::OfStranger* Operations::FindForStrangers(const std::string& path) const
{
    return FindIn(_ofStrangers, path);
}

void BaseAnswer::Fill()
{
    salt = std::to_string(Entropy::Next() >> 33);
    serverTimestamp = Calendar::Now();
    isSuccess = returnCode == Ok;
}
