#pragma once
#include "engine/ui/InputField.h"

// Beside an input field: tells when its keyboard has been closed with "done" or Return. The field says which.
class SubmitInputField : public Component
{
public:
    Event<> OnKeyboardDoneEvent;

protected:
    void OnCreate() override;
};
