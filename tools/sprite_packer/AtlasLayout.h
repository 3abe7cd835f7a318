#pragma once
#include <vector>

struct Size
{
    int width;
    int height;
};

struct Spot
{
    int page;
    int x;
    int y;
};

struct AtlasLayout
{
    std::vector<Size> pages;
    std::vector<Spot> spots; // one for each box, in the same order
};

// Places boxes on as few pages as it can, each no larger than needed and at most `limit` wide and high.
// A box that is larger has a page to itself.
AtlasLayout ArrangeBoxes(const std::vector<Size>& boxes, int limit);
