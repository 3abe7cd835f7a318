#pragma once
#include "engine/ui/UiBuilder.h"
#include "minigames/solitaire/table/MinigameSolitaireCardLogicController.h"

// The thirteen piles below an area, and the cards on a layer above all of them.
Ref<MinigameSolitaireCardLogicController> BuildSolitaireTable(ui::Parent area, ui::Parent cardLayer,
                                                              Ref<SolitaireGame> game);
