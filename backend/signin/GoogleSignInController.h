#pragma once
#include "engine/scene/Component.h"

// Signs players in with their Google account. Nothing asks for it yet.
class GoogleSignInController : public Component
{
};
