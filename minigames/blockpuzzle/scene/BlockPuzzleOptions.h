#pragma once

class CommandLine;

// What play doesn't reach in the block puzzles, for developers to try out.
struct BlockPuzzleOptions
{
    static void AddTo(CommandLine& options);

    static inline bool HasPowerUps = false;
    static inline bool StartsWithLesson = false;
    static inline bool ShowsNoSpaceLeft = false; // before the result
};
