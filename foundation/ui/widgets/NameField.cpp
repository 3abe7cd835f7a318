#include "foundation/ui/widgets/NameField.h"

#include "engine/input/Input.h"
#include "foundation/registry/ControllerManager.h"
#include "foundation/ui/information/InformationTextController.h"
#include "foundation/util/Utf8.h"
#include "plugins/kivo/KivoActionExtension.h"

namespace
{
constexpr int ShortestName = 3;

// In 16-bit units: an emoji counts as two.
int LengthOf(const std::string& name)
{
    int length = 0;
    for (const char32_t character : DecodeUtf8(name))
        length += character > 0xFFFF ? 2 : 1;
    return length;
}
} // namespace

void NameField::OnCreate()
{
    if (IsSubmittedByButton)
        return;
    Field->Submitted().Subscribe(this, [this](const std::string&)
    {
        _isSubmitted = true;
        Submit();
    });
    Field->TouchedElsewhere().Subscribe(this, [this]
    {
        _isSubmitted = true;
        StartRoutine(SubmitAfterTap());
    });
    Field->Deselected().Subscribe(this, &NameField::OnLeft);
}

void NameField::SetName(const std::string& name)
{
    Field->SetText(name, false);
    _name = Field->GetText(); // a longer one is cut: that is no new name
}

// Only then: a button that is touched couldn't be clicked any more while somebody is asked about the name.
Routine NameField::SubmitAfterTap()
{
    co_await While([] { return !Input::Touches().empty(); });
    if (!Field->IsSelected()) // else the player types on, with another finger at rest
        Submit();
}

void NameField::Submit()
{
    if (!HasNewName())
        return;
    const std::string name = Field->GetText();
    if (LengthOf(name) < ShortestName)
        return Refuse("Not Enough Character!");
    SafeInvoke(OnNewName, name);
}

void NameField::Refuse(const std::string& reason)
{
    KeepOldName();
    ControllerManager::Instance->InformationTextController->ShowInfoText(reason, InformationTextTypes::Success);
}

void NameField::OnLeft()
{
    if (!std::exchange(_isSubmitted, false))
        KeepOldName();
}
