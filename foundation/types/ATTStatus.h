#pragma once
#include <string_view>

// Whether the player lets the app track them for advertising.
enum class ATTStatus : int
{
    NotAvailable = -1,
    NotDetermined = 0,
    Restricted = 1,
    Denied = 2,
    Authorized = 3
};

constexpr std::string_view NameOf(ATTStatus status)
{
    switch (status)
    {
    case ATTStatus::NotDetermined: return "NotDetermined";
    case ATTStatus::Restricted: return "Restricted";
    case ATTStatus::Denied: return "Denied";
    case ATTStatus::Authorized: return "Authorized";
    case ATTStatus::NotAvailable: break;
    }
    return "NotAvailable";
}
