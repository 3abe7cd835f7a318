#pragma once
#include "foundation/ui/screens/QueuedScreen.h"
#include "foundation/ui/screens/WarningArgs.h"

// A message that nothing gets past. It stays up across scene loads until it is closed.
class Warning : public QueuedScreen
{
public:
    virtual void ArrangeWarning(const WarningArgs&) {} // takes what the warning needs from its record

protected:
    virtual void CloseWarning(bool closeDark, Callback<> onClose) { Close(closeDark, std::move(onClose)); }
    virtual void OnWarningScaleCompleted() {}
    virtual void OnWarningHideStarted() {}

private:
    void Arrange(const ScreenArgs& args) final { ArrangeWarning(args.As<WarningArgs>()); }
    void OnScaleCompleted() final { OnWarningScaleCompleted(); }
    void OnHideStarted() final { OnWarningHideStarted(); }
    bool IsCovered() const final { return false; }
};
