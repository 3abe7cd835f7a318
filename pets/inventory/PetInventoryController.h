#pragma once
#include "engine/scene/Component.h"

// Lists the player's pets page by page. Nothing shows them yet.
class PetInventoryController : public Component
{
};
