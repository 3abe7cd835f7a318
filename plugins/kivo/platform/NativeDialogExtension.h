#pragma once
#include <string>

struct NativeDialog
{
    std::string Title;
    std::string Message; // both with tags
    std::string AcceptText;
    std::string DenyText;
    std::string DismissText;
    int Flags = 0;
    int Theme = 0x0103007C; // the platform's number for it
};

// The platform's own alert. This device has none, so no answer comes.
class NativeDialogExtension
{
public:
    // The answer comes as a number's text to an operation of a scene object, both given by name.
    static void ShowNativeAlertDialog(const NativeDialog& dialog, const std::string& receiverName,
                                      const std::string& callback);
};

// Unused: the same on iOS.
class QzNativeGDPRExtension
{
public:
    static void ShowNativeGDPRDialog(const std::string& title, const std::string& message,
                                     const std::string& receiverName, const std::string& callback);
};
