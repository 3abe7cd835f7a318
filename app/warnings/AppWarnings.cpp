#include "app/warnings/AppWarnings.h"

#include "foundation/log/SupportLogController.h"
#include "foundation/log/SupportMail.h"
#include "foundation/registry/ControllerManager.h"
#include "plugins/kivo/KivoActionExtension.h"

namespace
{
void ShowMessage(const WarningArgs& args, Text& text)
{
    if (!args.Message.empty())
        text.SetText(args.Message);
}
} // namespace

void NoConnectionWarning::ArrangeWarning(const WarningArgs& args)
{
    _onOpen = args.OnWarningOpen;
    _onClose = args.OnWarningClose;
    ShowMessage(args, *_messageText);
}

void NoConnectionWarning::OnRetryButtonClicked()
{
    CloseWarning(true, [onOpen = _onOpen, onClose = _onClose]
    {
        SafeInvoke(onOpen);
        SafeInvoke(onClose);
    });
}

void MaintenanceWarning::OnRetryButtonClicked()
{
    SafeInvoke(_onClose);
}

void UpdateWarning::OnUpdateButtonClicked()
{
    SafeInvoke(_onClose);
}

void RestartWarning::ArrangeWarning(const WarningArgs& args)
{
    ShowMessage(args, *_messageText);
}

void RestartWarning::OnRestartButtonClicked()
{
    ControllerManager::Instance->RestartGame();
}

void BannedAccountWarning::ArrangeWarning(const WarningArgs& args)
{
    ShowMessage(args, *_messageText);
}

void BannedAccountWarning::OnSupportButtonClicked()
{
    SupportMail::Send(*ControllerManager::Instance->SupportLogController, "Account Blocked");
}
