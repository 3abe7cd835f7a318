#pragma once
#include <string>

#include "engine/data/Record.h"

// Unused: from which state of the sources this program was built, out of assets/Version.json, which a build may write.
struct VersionProvider
{
    int BuildNumber = 1;
    int VersionNumber = 1;
    std::string Commit = "none-auto";

    static const VersionProvider& Instance(); // read on the first call

    RECORD_FIELDS(BuildNumber, VersionNumber, Commit)
};
