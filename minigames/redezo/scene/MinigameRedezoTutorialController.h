#pragma once
#include "minigames/blockpuzzle/scene/BlockLessonController.h"
#include "minigames/redezo/rules/RedezoLesson.h"

using MinigameRedezoTutorialController = BlockLessonController<RedezoLesson, RedezoGame>;
