/*
 * Fills one shared record from Version.json; if the file can't be read, the record keeps its
 * defaults, such as build number 1.
 */
#include "app/config/VersionProvider.h"

#include "engine/data/Assets.h"
#include "engine/data/Files.h"

const VersionProvider& VersionProvider::Instance()
{
    static const VersionProvider version = []
    {
        VersionProvider read;
        std::string text;
        if (ReadFile(Assets::Path("Version.json"), text))
            FromJson(text, read);
        return read;
    }();
    return version;
}
