#pragma once
#include <string>

// What the log may show: no passwords and no tokens, however deep they lie. "null" for broken JSON.
std::string WithoutSecrets(const std::string& json);

// Of each list the first half, rounded down.
std::string WithHalfOfLists(const std::string& json);
