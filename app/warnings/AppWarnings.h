#pragma once
#include "engine/ui/Text.h"
#include "foundation/ui/screens/Warning.h"

// The player has to be online for what comes next.
class NoConnectionWarning : public Warning
{
public:
    // Set by the template.
    Ref<Text> _messageText; // on the button

    void ArrangeWarning(const WarningArgs& args) override;
    void OnRetryButtonClicked(); // closes, then runs OnWarningOpen and OnWarningClose: callers retry in either

private:
    Callback<> _onOpen;
    Callback<> _onClose;
};

// The game is being worked on. The warning stays up.
class MaintenanceWarning : public Warning
{
public:
    void ArrangeWarning(const WarningArgs& args) override { _onClose = args.OnWarningClose; }
    void OnRetryButtonClicked();

private:
    Callback<> _onClose;
};

// The back end no longer speaks with this version. The warning stays up.
class UpdateWarning : public Warning
{
public:
    void ArrangeWarning(const WarningArgs& args) override { _onClose = args.OnWarningClose; }
    void OnUpdateButtonClicked();

private:
    Callback<> _onClose;
};

// Only a restart helps.
class RestartWarning : public Warning
{
public:
    // Set by the template.
    Ref<Text> _messageText;

    void ArrangeWarning(const WarningArgs& args) override;
    void OnRestartButtonClicked();
};

// This account may not play. Nothing closes the warning but the end of the block.
class BannedAccountWarning : public Warning
{
public:
    // Set by the template.
    Ref<Text> _messageText;

    void ArrangeWarning(const WarningArgs& args) override;
    void OnSupportButtonClicked();
};
