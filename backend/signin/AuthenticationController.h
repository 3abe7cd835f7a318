#pragma once
#include "engine/scene/Component.h"

// Registers players with the back end and signs them in. Nothing asks for it yet.
class AuthenticationController : public Component
{
};
