#pragma once
#include <string>

class CommandLine;

// What a developer can change about the animations, for one run of the program. An animation reads the
// values when it begins.
class SROptions
{
public:
    static void AddTo(CommandLine& options); // also the choice of a deal

    static std::string List();
    static bool Set(const std::string& nameAndValue); // "CardShakeDistance1=5"; false: no such option or value
    static void ShowMediationDebugger();              // of the advertising service, as soon as that runs
};
