#include "plugins/kivo/platform/KivoFacebookHelperExtension.h"

#include "plugins/providers/ServiceJournal.h"

void KivoFacebookHelperExtension::ToggleAutoInit(bool toggle)
{
    ServiceJournal::Write("social", "toggleAutoInit", {{"toggle", toggle}});
}

void KivoFacebookHelperExtension::ToggleAutoLogAppEvents(bool toggle)
{
    ServiceJournal::Write("social", "toggleAutoLogAppEvents", {{"toggle", toggle}});
}
