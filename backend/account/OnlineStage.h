#pragma once
#include "engine/scene/Routine.h"

// What has to be there before the game can talk to others. Each stage needs those before it.
enum class OnlineStage
{
    Network,
    Services, // the outside ones have started
    Token,    // the player's sign-in token has come
    SignedIn  // the back end knows the player
};

bool IsReached(OnlineStage stage);

// For routines: co_await UntilReached(OnlineStage::SignedIn);
Wait UntilReached(OnlineStage stage);
