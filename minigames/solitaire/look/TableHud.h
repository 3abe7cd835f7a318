#pragma once
#include "foundation/ui/kit/Area.h"
#include "minigames/solitaire/scene/ShortText.h"
#include "minigames/solitaire/scene/SolitaireCounters.h"

// What stands around the cards.
struct TableHud
{
    Ref<SolitaireCounters> Counters;
    Ref<Button> ShuffleButton;
    Ref<Button> UndoButton;
    Ref<Button> HintButton;
    Ref<Button> NewGameButton;
    Ref<Button> SettingsButton;
    Ref<Button> AutoCompleteButton;
};

// The counters hang on the upper edge of the playing area, the buttons on the lower edge of the screen.
TableHud BuildTableHud(ui::Parent area, ui::Parent screen);

// Above the buttons.
Ref<ShortText> BuildShortText(ui::Parent screen);
