#include "plugins/kivo/platform/NativeDialogExtension.h"

#include "engine/core/Console.h"
#include "plugins/providers/ServiceJournal.h"

void NativeDialogExtension::ShowNativeAlertDialog(const NativeDialog& dialog, const std::string& receiverName,
                                                  const std::string& callback)
{
    ServiceJournal::Write("dialog", "showNativeAlertDialog",
                          {{"title", dialog.Title},
                           {"message", dialog.Message},
                           {"acceptText", dialog.AcceptText},
                           {"denyText", dialog.DenyText},
                           {"dismissText", dialog.DismissText},
                           {"flags", dialog.Flags},
                           {"theme", dialog.Theme},
                           {"receiverName", receiverName},
                           {"callback", callback}});
}

void QzNativeGDPRExtension::ShowNativeGDPRDialog(const std::string&, const std::string&, const std::string&,
                                                 const std::string&)
{
    Console::Warning("ShowNativeGDPRDialog is only works on iOS version 14");
}
