#pragma once
#include <cstdint>
#include <optional>
#include <string>

// How far a zone's wall clock runs ahead of UTC at a moment, in seconds; empty for a name ("Europe/Rome")
// that the system doesn't know.
std::optional<int> FindUtcOffset(const std::string& timezone, int64_t utcSeconds);
