#pragma once
#include "foundation/ui/kit/Area.h"
#include "foundation/ui/tutorial/TutorialController.h"
#include "lobby/hud/LobbyGameplayUI.h"

class ChatUserController;

// Everything that lies over the island.
struct LobbyHud
{
    Ref<LobbyGameplayUI> GameplayUI;
    // Each points at a button.
    Ref<TutorialController> EggTutorial;
    Ref<TutorialController> GamesTutorial;
};

LobbyHud AddLobbyHud(const ui::Area& screen, const Ref<LobbyActions>& actions, const Ref<ChatUserController>& chatUsers);
