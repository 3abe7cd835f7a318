#pragma once
#include "foundation/ui/screens/QueuedScreen.h"
#include "foundation/ui/screens/PopupArgs.h"

// A dialog. It is created when PopupController shows it and destroyed when it closes.
class Popup : public QueuedScreen
{
public:
    std::string OpeningSound = "ui_popup_open";

    virtual void ArrangePopup(const PopupArgs&) {} // takes what the popup needs from its record

protected:
    // As a rule with closeDark true and the record's OnPopupClose; closeDark false keeps the
    // backdrop for a popup that follows at once.
    virtual void ClosePopup(bool closeDark, Callback<> onClose) { Close(closeDark, std::move(onClose)); }
    virtual void OnPopupScaleCompleted() {}
    virtual void OnPopupHideStarted() {}
    virtual bool IsPopupClosed() const { return IsGone(); } // for late callbacks

private:
    void Arrange(const ScreenArgs& args) final { ArrangePopup(args.As<PopupArgs>()); }
    void OnScaleCompleted() final { OnPopupScaleCompleted(); }
    void OnHideStarted() final { OnPopupHideStarted(); }
};
