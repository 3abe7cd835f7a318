#include "foundation/ui/widgets/NameField.h"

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
    Field->Submitted().Subscribe(this, [this](const std::string&) { Submit(); });
    Field->TouchedElsewhere().Subscribe(this, &NameField::Submit);
    Field->Deselected().Subscribe(this, &NameField::OnLeft);
}

void NameField::SetName(const std::string& name)
{
    Field->SetText(name, false);
    _name = Field->GetText(); // a longer one is cut: that is no new name
}

void NameField::Submit()
{
    _isSubmitted = true;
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
