#pragma once
#include "minigames/blockpuzzle/scene/BlockLessonController.h"
#include "minigames/zazuzoz/rules/ZazuzozLesson.h"

using MinigameZazuzozTutorialController = BlockLessonController<ZazuzozLesson, ZazuzozGame>;
