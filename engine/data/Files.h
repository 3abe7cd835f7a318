#pragma once
#include <string>
#include <string_view>

// False when there is no such file, or it can't be read.
bool ReadFile(const std::string& path, std::string& text);

// Whoever opens the file later finds the old text or the new one, and finds it whole, even if the
// program is killed or the power goes. Only its owner may read it. With `keepOldAs` the old file stays
// under that name. False when it fails: the console says why, and the old text stays.
bool ReplaceFile(const std::string& path, std::string_view text, const std::string& keepOldAs = "");

// If need be, with those above it. Only their owner may look inside.
void MakePrivateFolder(const std::string& folder);

// Whoever comes first has the folder, made if need be, until the program and its forks have ended, however they end.
// False when another program has it and doesn't end within two seconds: the console says so. Where the system can't
// lock a folder, everybody may have it.
bool TakeFolder(const std::string& folder);
