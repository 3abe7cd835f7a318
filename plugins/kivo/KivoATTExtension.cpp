#include "plugins/kivo/KivoATTExtension.h"

#include "engine/core/Console.h"

void KivoATTExtension::RequestATTPermission(const std::string&, const std::string&)
{
    Console::Warning("RequestATTPermission is only works on iOS version 14");
}
