#include "backend/switching/AlphaLoginPage.h"

#include <algorithm>

#include "backend/requests/NetworkController.h"
#include "backend/switching/AccountSwitch.h"
#include "engine/core/Trimmed.h"
#include "foundation/registry/ControllerManager.h"

namespace
{
// Words with single dots between them.
bool IsDottedName(std::string_view text)
{
    const bool hasSpecial = std::ranges::any_of(text, [](unsigned char c)
    {
        return c <= ' ' || c == 127 || std::string_view("()<>[]:;@\\,\"").find(c) != std::string_view::npos;
    });
    return !text.empty() && !hasSpecial && text.front() != '.' && text.back() != '.' && text.find("..") == text.npos;
}
} // namespace

void AlphaLoginPage::OnCreate()
{
    // When the account has gone, no answer will come.
    const auto stopWaiting = [this] { SetWaiting(false); };
    ControllerManager::Instance->NetworkController->OnRequestsCancelled.Subscribe(this, stopWaiting);
}

bool AlphaLoginPage::IsValidEmail(const std::string& email)
{
    const std::string_view address = Trimmed(email);
    const auto at = address.find('@');
    return at != address.npos && IsDottedName(address.substr(0, at)) && IsDottedName(address.substr(at + 1));
}

void AlphaLoginPage::OnCloseButtonClicked()
{
    ClosePage(true, {});
}

void AlphaLoginPage::OnLoginButtonClicked()
{
    if (!_createAccountButton->IsInteractable())
        return;
    if (!IsValidEmail(_emailInput->GetText()))
        return ShowError("Invalid Email");

    ShowError("");
    SetWaiting(true);
    ControllerManager::Instance->NetworkController->RecoverAlphaRequest(
        std::string(Trimmed(_emailInput->GetText())), _passwordInput->GetText(),
        Guard(this, [this](const auto* answer) { OnAnswered(*answer); }));
}

void AlphaLoginPage::SetWaiting(bool isWaiting)
{
    _preloader->SetActive(isWaiting);
    _createAccountButton->SetInteractable(!isWaiting);
    Object().Find<UiGroup>()->IsInteractable = !isWaiting;
}

void AlphaLoginPage::OnAnswered(const RecoverAlphaResponseDTO& answer)
{
    SetWaiting(false);
    if (answer.returnCode != ReturnCodes::OK)
        return ShowError("Something went wrong");
    if (answer.password.empty())
        return ClosePage(true, _onClose);

    const auto keys = AccountKeys::From(answer.email, answer.password);
    if (!keys)
        return ShowError("Something went wrong");
    AccountSwitch::To(*keys);
}

void AlphaLoginPage::ShowError(const char* text)
{
    _errorMessage->SetText(text);
}
