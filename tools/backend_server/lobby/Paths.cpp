#include "tools/backend_server/lobby/Paths.h"

#include <cmath>

namespace
{
struct Stop
{
    Place Where;
    std::vector<int> Next;
};

const std::vector<Stop>& Stops()
{
    static const std::vector<Stop> stops{
        {{-5.0f, 5.1f}, {1}},              // 0: the path to the north
        {{-5.9f, 1.2f}, {0, 2}},           // 1: before the lantern
        {{-6.1f, 0.0f}, {1, 3, 5, 12}},    // 2: the fork
        {{-4.1f, -0.7f}, {2, 4}},          // 3
        {{-2.3f, -0.7f}, {3, 11}},         // 4: the square
        {{-7.0f, -2.1f}, {2, 6, 13}},      // 5: the path down the west
        {{-6.9f, -4.2f}, {5, 7}},          // 6
        {{-5.8f, -5.7f}, {6, 8}},          // 7
        {{-3.0f, -6.4f}, {7, 9, 14}},      // 8
        {{-1.7f, -6.0f}, {8, 10}},         // 9
        {{-0.2f, -3.6f}, {9, 11}},         // 10: the path to the south
        {{-0.1f, -2.0f}, {10, 4}},         // 11: below the fountain
        {{-5.0f, -0.2f}, {2}},             // 12: in the grass
        {{-7.8f, -1.7f}, {5}},             // 13: in the berries
        {{-3.5f, -4.0f}, {8}},             // 14: in the white flowers
    };
    return stops;
}
}

float DistanceOf(Place a, Place b)
{
    return std::hypot(a.X - b.X, a.Y - b.Y);
}

Place Walk(Place& where, Place goal, float step)
{
    const float distance = DistanceOf(where, goal);
    if (distance <= step)
    {
        where = goal;
        return {};
    }
    const Place heading{(goal.X - where.X) / distance, (goal.Y - where.Y) / distance};
    where = {where.X + heading.X * step, where.Y + heading.Y * step};
    return heading;
}

int Paths::Count()
{
    return static_cast<int>(Stops().size());
}

Place Paths::Of(int stop)
{
    return Stops()[static_cast<size_t>(stop)].Where;
}

const std::vector<int>& Paths::From(int stop)
{
    return Stops()[static_cast<size_t>(stop)].Next;
}
