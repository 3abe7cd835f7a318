#pragma once
#include "engine/scene/Template.h"
#include "minigames/zuzariro/rules/Pieces.h"

extern const Template MinigameSwapPieceTemplate; // of all five colours

const Template& PieceTemplateOf(MinigameSwapPieceTypes type);
