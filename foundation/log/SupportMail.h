#pragma once
#include <string>

class SupportLogController;

// A mail to the game's support, with the log attached. It waits in the folder "outbox" beside the saved
// data, where any mail program can open it.
class SupportMail
{
public:
    static void Send(SupportLogController& supportLog, const std::string& title);
};
