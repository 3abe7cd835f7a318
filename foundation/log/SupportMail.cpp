#include "foundation/log/SupportMail.h"

#include <filesystem>

#include "engine/app/Device.h"
#include "engine/core/Format.h"
#include "engine/core/Time.h"
#include "engine/data/AppSettings.h"
#include "engine/data/Files.h"
#include "foundation/log/SupportLogController.h"
#include "foundation/util/Base64.h"

namespace
{
constexpr const char* LineBreak = "\r\n";
constexpr const char* Line = "____________";
constexpr const char* AdvertisementRequest = "PLEASE ATTACH A VISUAL OF THE ADVERTISEMENT CLIP/VIDEO";

// Room for the player's own words, then what tells the support whose mail it is.
std::string BodyOf(const std::string& title, const std::string& tag)
{
    if (title == "Advertisement Error")
        return Format("{3}{0}{0}{0}{0}{0}{0}{0}{1}{0}{2}", LineBreak, Line, tag, AdvertisementRequest);
    return Format("{0}{0}{0}{0}{0}{0}{0}{0}{1}{0}{2}", LineBreak, Line, tag);
}

// The log as a part of the mail; nothing when it couldn't be written.
std::string AttachmentOf(const std::string& path)
{
    constexpr size_t longestLine = 76;
    std::string file;
    if (path.empty() || !ReadFile(path, file))
        return "";
    std::string part = Format("--next-part{0}"
                              "Content-Type: text/plain; name=\"support64.log\"{0}"
                              "Content-Disposition: attachment; filename=\"support64.log\"{0}"
                              "Content-Transfer-Encoding: base64{0}{0}",
                              LineBreak);
    const std::string code = EncodeBase64(file);
    for (size_t begin = 0; begin < code.size(); begin += longestLine)
        part += code.substr(begin, longestLine) + LineBreak;
    return part;
}

std::string Write(const std::string& title, const std::string& body, const std::string& attachmentPath)
{
    return Format("To: {1}{0}"
                  "Subject: {2}{0}"
                  "MIME-Version: 1.0{0}"
                  "Content-Type: multipart/mixed; boundary=\"next-part\"{0}{0}"
                  "--next-part{0}"
                  "Content-Type: text/plain; charset=utf-8{0}{0}"
                  "{3}{0}"
                  "{4}"
                  "--next-part--{0}",
                  LineBreak, AppSettings::Text("supportMailAddress"), title, body, AttachmentOf(attachmentPath));
}
} // namespace

void SupportMail::Send(SupportLogController& supportLog, const std::string& title)
{
    const std::string mail = Write(title, BodyOf(title, supportLog.GetTagString()), supportLog.GetBase64ProgressData());

    const std::string outbox = Device::DataFolder() + "/outbox";
    const std::string path = Format("{0}/{1}.eml", outbox, static_cast<int64_t>(DeviceClock::UtcSeconds()));
    std::error_code isImpossible;
    std::filesystem::create_directories(outbox, isImpossible);
    if (ReplaceFile(path, mail))
        Console::Log("A mail to the support waits in " + path);
}
