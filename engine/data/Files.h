#pragma once
#include <string>
#include <string_view>

// False when there is no such file, or it can't be read.
bool ReadFile(const std::string& path, std::string& text);

// Whoever opens the file later finds the old text or the new one, and finds it whole, even if the
// program is killed or the power goes, or another program writes there, too. Only its owner may read
// it. With `keepOldAs` the old file stays under that name. False when it fails: the console says why,
// and the old text stays.
bool ReplaceFile(const std::string& path, std::string_view text, const std::string& keepOldAs = "");
