#pragma once
#include <string>
#include <string_view>

// The status in a plug-in's answer, which comes as a number's text: 1 stands for every number above 0,
// and InternalError for a text that is no number. The log name is written in front of the number.
int ReadPluginAnswer(const std::string& answer, std::string_view logName);

template <class Status>
Status ReadPluginStatus(const std::string& answer, std::string_view logName)
{
    return static_cast<Status>(ReadPluginAnswer(answer, logName));
}
