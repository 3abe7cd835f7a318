#pragma once
#include "engine/scene/Component.h"

// Tells people from programs. Nothing asks for it yet.
class ReCaptchaController : public Component
{
};
