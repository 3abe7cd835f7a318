#pragma once
#include <vector>

#include "engine/core/Vector.h"
#include "plugins/kivo/grid/KivoGridPoint.h"

// Unused: a way through a grid.
struct KivoGridPath
{
    std::vector<KivoGridPoint> PathPoints;
    std::vector<Vector3> PathPositions;
    std::vector<Vector3> TurnPositions;
};
