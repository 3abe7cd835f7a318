#pragma once
#include "engine/input/Input.h"
#include "engine/ui/InputField.h"
#include "lobby/world/LobbyPlayers.h"
#include "lobby/world/PetChatComponent.h"
#include "tests/game/OnlineGameFixture.h"

// The island, with the stand-in server's players on it.
class LobbyFixture : public OnlineGameFixture
{
protected:
    void EnterLobby()
    {
        StartAndArrive();
        Advance(1);
        Scenes::Load("LobbyScene");
        Frames(3);
        _players = Find<LobbyPlayers>();
    }

    // In real time: the server's word would otherwise seem to be late.
    template <class Condition>
    bool WaitFor(Condition isReached)
    {
        for (int frame = 0; frame < 60 * 15 && !isReached(); ++frame)
        {
            Frame();
            usleep(15'000);
        }
        return isReached();
    }

    bool Says(const std::string& words) const
    {
        for (const auto& chat : Scenes::Root().FindAllInChildren<PetChatComponent>())
            if (chat->Object().IsActive() && chat->_chatText->GetText() == words)
                return true;
        return false;
    }

    void Type(const std::string& text, const char* key)
    {
        Tap(Scenes::Root().FindInChildren<InputField>()->Object());
        Input::Type(text);
        Frames(2);
        PressKey(key);
    }

    Ref<LobbyPlayers> _players;
};
