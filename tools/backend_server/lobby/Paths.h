#pragma once
#include <vector>

struct Place
{
    float X = 0;
    float Y = 0;
};

float DistanceOf(Place a, Place b);

// The island's paths around the spot where players arrive: stops, and which of them one can walk to from each.
// Some stops lie in the plants, which rustle then.
class Paths
{
public:
    static int Count();
    static Place Of(int stop);
    static const std::vector<int>& From(int stop);
};
