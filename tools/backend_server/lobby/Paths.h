#pragma once
#include <vector>

struct Place
{
    float X = 0;
    float Y = 0;
};

constexpr float WalkingSpeed = 1.3f; // units a second

float DistanceOf(Place a, Place b);

// Takes a step of this length. Answers with its direction, or with 0 on arrival.
Place Walk(Place& where, Place goal, float step);

// The island's paths around the spot where players arrive: stops, and which of them one can walk to from each.
// Some stops lie in the plants, which rustle then.
class Paths
{
public:
    static int Count();
    static Place Of(int stop);
    static const std::vector<int>& From(int stop);
};
