#include "lobby/hud/LobbyChatMessageUI.h"

#include "app/warnings/BackEndUnavailable.h"
#include "engine/core/Console.h"
#include "engine/core/Trimmed.h"
#include "engine/core/Utf8.h"
#include "engine/input/Input.h"
#include "foundation/ui/screens/AnyScreen.h"
#include "lobby/chat/ChatUserController.h"

void LobbyChatMessageUI::OnStart()
{
    _keyboard->OnKeyboardDoneEvent.Subscribe(this, &LobbyChatMessageUI::OnChatMessageSubmit);
    _chatInputField->Selected().Subscribe(this, &LobbyChatMessageUI::OnChatInputFieldSelect);
    _chatInputField->Deselected().Subscribe(this, &LobbyChatMessageUI::OnChatInputFieldDeselect);
}

void LobbyChatMessageUI::SetChatInputActiveState(bool state, float delay)
{
    After(delay, [this, state] { IsChatInputActive = state; });
}

// Return also sends what was left in the field. While somebody types there, only the field hears the key.
void LobbyChatMessageUI::OnUpdate()
{
    if (Input::WentDown("Return") && !IsAnyScreenShown())
        Say(_chatInputField->GetText());
}

// The keyboard of a phone sends less than a real one.
void LobbyChatMessageUI::OnChatMessageSubmit()
{
    constexpr int longestOnScreen = 35;
    Console::Log("Submit");
    const std::string text = _chatInputField->GetText();
    std::string_view rest = text;
    for (int i = 0; i < longestOnScreen && !rest.empty(); ++i)
        TakeCharacter(rest);
    Say(_chatInputField->IsDoneOnScreen() ? text.substr(0, text.size() - rest.size()) : text);
}

// What can't be sent now stays, to be sent later.
void LobbyChatMessageUI::Say(std::string message)
{
    const bool hasWords = !Trimmed(message).empty();
    if (hasWords && !_chatUserController->IsSendMessageAvailable())
        return ShowBackEndUnavailable();
    _chatInputField->SetText("");
    if (hasWords)
        _chatUserController->SendSendMessageRequest(message);
}
