#pragma once
#include "engine/ui/InputField.h"

// Where a person types a name that somebody else has to accept. Until then the old one holds.
class NameField : public Component
{
public:
    // Set by the template.
    Ref<InputField> Field;
    bool IsSubmittedByButton = false; // else by "done" and by a touch elsewhere; the back key keeps the old name
    Callback<const std::string&> OnNewName; // one that is worth asking for

    void SetName(const std::string& name); // the one that holds
    bool HasNewName() const { return Field->GetText() != _name; }
    void Submit();
    void KeepOldName() { SetName(_name); }
    void Refuse(const std::string& reason); // shown to the player

protected:
    void OnCreate() override;

private:
    Routine SubmitAfterTap();
    void OnLeft();

    std::string _name;
    bool _isSubmitted = false;
};
