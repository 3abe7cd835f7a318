#pragma once
#include "engine/scene/Component.h"

// Knows the drawings of which pets are put together. Nothing draws a pet yet.
class BodyConfigController : public Component
{
};
