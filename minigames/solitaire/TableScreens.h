#pragma once
#include "minigames/solitaire/look/TableHud.h"
#include "minigames/solitaire/scene/MinigameSolitaireSceneController.h"

// The panels that can come over the table, and the buttons that open them.
void AddTableScreens(SceneObject& scene, const Ref<MinigameSolitaireSceneController>& game, const TableHud& hud);
