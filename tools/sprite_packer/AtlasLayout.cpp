#include "tools/sprite_packer/AtlasLayout.h"

#include <algorithm>
#include <map>
#include <numeric>
#include <optional>

namespace
{
constexpr int WidthStep = 32;

// The outline of all that stands on a page so far. Boxes are set down where they come to lie lowest.
class Skyline
{
public:
    Skyline(int width, int limit) : _width(width), _limit(limit), _tops{{0, 0}} {}

    bool Place(Size box, Spot& spot)
    {
        std::optional<int> x;
        int bottom = _limit - box.height;
        for (const auto& [start, top] : _tops)
        {
            const int ground = start + box.width <= _width ? HighestTop(start, start + box.width) : _limit;
            if (ground < bottom || (ground == bottom && !x))
            {
                x = start;
                bottom = ground;
            }
        }
        if (!x)
            return false;
        spot.x = *x;
        spot.y = bottom;
        Raise(*x, *x + box.width, bottom + box.height);
        return true;
    }

    int Height() const { return HighestTop(0, _width); }

private:
    int HighestTop(int start, int end) const
    {
        int highest = 0;
        for (auto step = _tops.find(start); step != _tops.end() && step->first < end; ++step)
            highest = std::max(highest, step->second);
        return highest;
    }

    void Raise(int start, int end, int top)
    {
        const int topBehind = std::prev(_tops.upper_bound(end))->second;
        _tops.erase(_tops.lower_bound(start), _tops.lower_bound(end));
        _tops[start] = top;
        if (end < _width)
            _tops[end] = topBehind;
    }

    int _width;
    int _limit;
    std::map<int, int> _tops; // from this x on, up to the next entry
};

struct Page
{
    Size size{};
    std::vector<int> placed;
    std::vector<int> left;
};

Page FillPage(const std::vector<Size>& boxes, const std::vector<int>& order, Size limit, std::vector<Spot>& spots)
{
    Page page;
    Skyline skyline(limit.width, limit.height);
    for (int box : order)
        (skyline.Place(boxes[box], spots[box]) ? page.placed : page.left).push_back(box);
    page.size = {limit.width, skyline.Height()};
    return page;
}

// The width that wastes least.
int BestWidth(const std::vector<Size>& boxes, const std::vector<int>& order, int limit, std::vector<Spot> spots)
{
    int bestWidth = limit;
    long bestArea = 0;
    for (int width = WidthStep; width <= limit; width += WidthStep)
    {
        const Page page = FillPage(boxes, order, {width, limit}, spots);
        const long area = long(width) * page.size.height;
        if (!page.left.empty() || (bestArea != 0 && area >= bestArea))
            continue;
        bestWidth = width;
        bestArea = area;
    }
    return bestWidth;
}
}

AtlasLayout ArrangeBoxes(const std::vector<Size>& boxes, int limit)
{
    AtlasLayout layout;
    layout.spots.resize(boxes.size());

    std::vector<int> left;
    for (int i = 0; i < static_cast<int>(boxes.size()); i++)
    {
        if (boxes[i].width <= limit && boxes[i].height <= limit)
        {
            left.push_back(i);
            continue;
        }
        layout.spots[i] = {static_cast<int>(layout.pages.size()), 0, 0};
        layout.pages.push_back(boxes[i]);
    }
    std::stable_sort(left.begin(), left.end(), [&boxes](int a, int b) { return boxes[a].height > boxes[b].height; });

    while (!left.empty())
    {
        const int width = BestWidth(boxes, left, limit, layout.spots);
        Page page = FillPage(boxes, left, {width, limit}, layout.spots);
        for (int box : page.placed)
            layout.spots[box].page = static_cast<int>(layout.pages.size());
        layout.pages.push_back(page.size);
        left = std::move(page.left);
    }
    return layout;
}
