#include "backend/consent/PlatformGDPR.h"

#include "engine/core/Format.h"
#include "engine/data/AppSettings.h"
#include "plugins/kivo/platform/NativeDialogExtension.h"

void AndroidGDPR::ShowGDPR()
{
    NativeDialog dialog;
    dialog.Title = "<b>Notice</b>";
    dialog.Message = Format("Tap OK to accept our{0}<a href=\"{1}\"><u>Terms of Service</u></a> and "
                            "<a href=\"{2}\"><u>Privacy Policy</u></a>",
                            "<br/>", AppSettings::Text("termsOfServicePage"), AppSettings::Text("privacyPolicyPage"));
    dialog.AcceptText = "OK";
    NativeDialogExtension::ShowNativeAlertDialog(dialog, "GDPRController", "OnGDPRShowResponse");
}
