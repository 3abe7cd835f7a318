#pragma once
#include "engine/scene/Component.h"

// Changes what the back end knows of the account, such as the nickname. Nothing asks for it yet.
class AccountDataController : public Component
{
};
