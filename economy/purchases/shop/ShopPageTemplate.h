#pragma once
#include "engine/scene/Template.h"

extern const Template ShopPageTemplate;
