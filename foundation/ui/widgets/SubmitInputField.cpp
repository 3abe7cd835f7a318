#include "foundation/ui/widgets/SubmitInputField.h"

#include "engine/core/Console.h"
#include "engine/scene/SceneObject.h"

void SubmitInputField::OnCreate()
{
    Object().Find<InputField>()->Submitted().Subscribe(this, [this](const std::string&)
    {
        OnKeyboardDoneEvent.Raise();
        Console::Log("KEYBOARD");
    });
}
