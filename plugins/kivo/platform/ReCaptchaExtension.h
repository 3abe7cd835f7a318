#pragma once
#include <string>

// The platform's check that a person plays. This device has none, so no answers come. They would as a
// number's text, to an operation of a scene object, both given by name.
class ReCaptchaExtension
{
public:
    static void InitReCaptcha(const std::string& receiverName, const std::string& callback);
    static void ExecuteReCaptcha(const std::string& receiverName, const std::string& callback);
};

// Unused: the same on iOS.
class QzReCaptchaExtension
{
public:
    static void InitReCaptcha(const std::string& receiverName, const std::string& callback);
    static void ExecuteReCaptcha(const std::string& receiverName, const std::string& callback);
};
