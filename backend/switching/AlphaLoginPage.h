#pragma once
#include "engine/ui/InputField.h"
#include "foundation/ui/screens/Page.h"

struct RecoverAlphaResponseDTO;

// Brings back an account from an early version of the game, which had an e-mail address and a password.
class AlphaLoginPage : public Page
{
public:
    // Set by the template.
    Ref<InputField> _emailInput;
    Ref<InputField> _passwordInput;
    Ref<Text> _errorMessage;
    Ref<SceneObject> _preloader;
    Ref<Button> _createAccountButton;

    void ArrangePage(const PageArgs& pageArgs) override { _onClose = pageArgs.OnPageClose; }
    void OnCloseButtonClicked() override;
    void OnLoginButtonClicked();

    static bool IsValidEmail(const std::string& email); // spaces around it don't matter

protected:
    void OnCreate() override;

private:
    void SetWaiting(bool isWaiting);
    void OnAnswered(const RecoverAlphaResponseDTO& answer);
    void ShowError(const char* text);

    Callback<> _onClose;
};

extern const Template AlphaLoginPageTemplate;
