#pragma once
#include "engine/scene/Component.h"

// Unused: signs players in with their Apple account. Only iOS would need it.
class AppleSignInController : public Component
{
};
