#pragma once
#include "engine/scene/Component.h"

// Asks for the consent that the law wants. Nothing asks for it yet.
class GDPRController : public Component
{
};
