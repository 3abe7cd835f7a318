#pragma once

class CommandLine;

// For developers.
struct JumpOptions
{
    static void AddTo(CommandLine& options);

    static inline bool ShowsPatterns = false; // which one runs, or comes next
};
