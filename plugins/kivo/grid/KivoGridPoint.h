#pragma once
#include "engine/data/Record.h"

// A cell's column and row.
struct KivoGridPoint
{
    int X = 0;
    int Y = 0;

    RECORD_FIELDS(X, Y)
    bool operator==(const KivoGridPoint&) const = default;
};
