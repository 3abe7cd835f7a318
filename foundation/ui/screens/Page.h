#pragma once
#include "foundation/ui/screens/QueuedScreen.h"
#include "foundation/ui/screens/PageArgs.h"

// A full-screen page. It is created when PageController shows it and destroyed when it closes.
class Page : public QueuedScreen
{
public:
    virtual void ArrangePage(const PageArgs&) {} // takes what the page needs from its record

protected:
    // As a rule with closeDark true and the record's OnPageClose.
    virtual void ClosePage(bool closeDark, Callback<> onClose) { Close(closeDark, std::move(onClose)); }
    virtual void OnPageScaleCompleted() {}
    virtual void OnPageHideStarted() {}
    bool IsPageClosed() const { return IsClosing() || IsGone(); } // for late callbacks

private:
    void Arrange(const ScreenArgs& args) final { ArrangePage(args.As<PageArgs>()); }
    void OnScaleCompleted() final { OnPageScaleCompleted(); }
    void OnHideStarted() final { OnPageHideStarted(); }
};
