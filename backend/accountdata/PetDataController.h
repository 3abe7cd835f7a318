#pragma once
#include "engine/scene/Component.h"

// Has pets equipped, renamed and hatched by the back end. Nothing asks for it yet.
class PetDataController : public Component
{
};
