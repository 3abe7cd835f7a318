#pragma once

// A cell's column and row.
struct KivoGridPoint
{
    int X = 0;
    int Y = 0;

    bool operator==(const KivoGridPoint&) const = default;
};
