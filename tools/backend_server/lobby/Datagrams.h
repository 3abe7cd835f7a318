#pragma once
#include <string>

#include "tools/backend_server/lobby/Island.h"

// What the lobby's players get to know by datagram. Written after the protocol's description, not after the
// game's code.
namespace Datagrams
{
std::string WorldState(const Island& island);  // where everybody is
std::string ClientState(const Island& island); // who is there, with their pets
}
