#include "foundation/ui/widgets/NameField.h"

#include "foundation/registry/ControllerManager.h"
#include "foundation/ui/information/InformationTextController.h"
#include "foundation/util/Utf8.h"
#include "plugins/kivo/KivoActionExtension.h"

namespace
{
constexpr std::size_t ShortestName = 3;
} // namespace

void NameField::OnCreate()
{
    if (IsSubmittedByButton)
        return;
    Field->Submitted().Subscribe(this, [this](const std::string&) { Submit(); });
    Field->Deselected().Subscribe(this, &NameField::OnLeft);
}

void NameField::SetName(const std::string& name)
{
    _name = name;
    Field->SetText(name, false);
}

void NameField::Submit()
{
    _isSubmitted = true;
    const std::string name = Field->GetText();
    if (name == _name)
        return;
    if (DecodeUtf8(name).size() < ShortestName)
        return Refuse("Not Enough Character!");
    SafeInvoke(OnNewName, name);
}

void NameField::Refuse(const std::string& reason)
{
    SetName(_name);
    ControllerManager::Instance->InformationTextController->ShowInfoText(reason, InformationTextTypes::Success);
}

void NameField::OnLeft()
{
    if (!std::exchange(_isSubmitted, false))
        SetName(_name);
}
