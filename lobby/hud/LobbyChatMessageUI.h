#pragma once
#include "foundation/ui/widgets/SubmitInputField.h"

class ChatUserController;

// The field in which the player types what the pet says.
class LobbyChatMessageUI : public Component
{
public:
    // Set by the scene.
    Ref<InputField> _chatInputField;
    Ref<SubmitInputField> _keyboard; // of this field
    Ref<ChatUserController> _chatUserController;

    bool IsChatInputActive = false; // also for a moment after the typing
    void SetChatInputFieldInteractableStatus(bool status) { _chatInputField->IsInteractable = status; }
    void SetChatInputActiveState(bool state, float delay);
    void OnChatInputFieldSelect() { SetChatInputActiveState(true, 0); }
    void OnChatInputFieldDeselect() { SetChatInputActiveState(false, 0.25f); }

protected:
    void OnStart() override;
    void OnUpdate() override;

private:
    void OnChatMessageSubmit();
    void Say(std::string message); // a copy: the field is emptied
};
