/*
 * Gives texts rectangles in shared textures. A page is divided into shelves, which are rows of
 * spots from left to right. Take tries the pages in turn, then takes spots away from texts that
 * were not drawn lately and tries again, and at last adds a page. Shelf and text share a spot's
 * ownership, so a spot that its shelf alone still holds is free.
 */
#include "engine/text/TextPages.h"

#include <algorithm>

namespace
{
constexpr int PageSize = 1024;
constexpr int HeightStep = 8;

// A row of spots in the order of their places.
struct Shelf
{
    int y = 0;
    int height = 0;
    std::vector<std::shared_ptr<TextSpot>> spots;

    // Takes the first gap that is wide enough, which needs spots sorted by x. With spots at 0 to
    // 100 and 150 to 200, a width of 40 goes to 100 and one of 60 to 200. The spot is changed only
    // on success.
    bool Place(TextSpot& spot, int pageWidth)
    {
        int x = 0;
        auto next = spots.begin();
        while (next != spots.end() && (*next)->x - x < spot.width)
        {
            x = (*next)->x + (*next)->width;
            ++next;
        }
        if (x + spot.width > pageWidth)
            return false;
        spot.x = x;
        spot.y = y;
        return true;
    }

    void Insert(const std::shared_ptr<TextSpot>& spot)
    {
        // Keeps the order from left to right that Place relies on.
        const auto behind = std::find_if(spots.begin(), spots.end(), [&](const auto& other) { return other->x > spot->x; });
        spots.insert(behind, spot);
    }
};

class Page
{
public:
    Page(int width, int height) : _texture(width, height, 0) {}

    bool Place(const std::shared_ptr<TextSpot>& spot)
    {
        // A count of 1 means that no text holds the spot any more. The new spot isn't on a shelf
        // yet, so it can't be removed here.
        RemoveUnused([](const auto& old) { return old.use_count() == 1; });
        // Rounded up to steps of 8, so that texts of similar height can share a shelf: 17 becomes
        // 24, and 24 stays.
        const int height = (spot->height + HeightStep - 1) / HeightStep * HeightStep;
        for (Shelf& shelf : _shelves)
        {
            // An empty shelf that is higher may be used as well, and keeps its height.
            const bool fits = shelf.height == height || (shelf.spots.empty() && shelf.height > height);
            if (fits && shelf.Place(*spot, _texture.Width()))
                return Insert(shelf, spot);
        }

        const int y = _shelves.empty() ? 0 : _shelves.back().y + _shelves.back().height;
        if (y + height > _texture.Height() || spot->width > _texture.Width())
            return false;
        _shelves.push_back({y, height, {}});
        _shelves.back().Place(*spot, _texture.Width());
        return Insert(_shelves.back(), spot);
    }

    void RemoveHidden(uint32_t list)
    {
        RemoveUnused(
            [list](const auto& spot)
            {
                // For list 10, spots last drawn in 9 or 10 stay and one from 8 goes. Its text
                // still holds it, sees in TextRaster::Draw that isTaken is false, and makes a new
                // picture.
                spot->isTaken = spot->lastList + 1 >= list;
                return !spot->isTaken;
            });
    }

private:
    bool Insert(Shelf& shelf, const std::shared_ptr<TextSpot>& spot)
    {
        // Pages are held by pointer, so this address stays valid when the list of pages grows.
        spot->page = &_texture;
        shelf.Insert(spot);
        return true;
    }

    template <class Test>
    void RemoveUnused(Test isUnused)
    {
        for (Shelf& shelf : _shelves)
            std::erase_if(shelf.spots, isUnused);
        // Empty shelves go from the end only, since one in the middle still separates the places
        // of its neighbours.
        while (!_shelves.empty() && _shelves.back().spots.empty())
            _shelves.pop_back();
    }

    Texture _texture;
    std::vector<Shelf> _shelves;
};

// Texts may outlive every static object.
std::vector<std::unique_ptr<Page>>& Pages()
{
    static auto& pages = *new std::vector<std::unique_ptr<Page>>;
    return pages;
}

bool PlaceSomewhere(const std::shared_ptr<TextSpot>& spot)
{
    return std::any_of(Pages().begin(), Pages().end(), [&spot](const auto& page) { return page->Place(spot); });
}
} // namespace

std::shared_ptr<TextSpot> TextPages::Take(int width, int height, uint32_t list)
{
    auto spot = std::make_shared<TextSpot>();
    spot->width = width;
    spot->height = height;
    spot->lastList = list;
    if (PlaceSomewhere(spot))
        return spot;
    for (const auto& page : Pages())
        page->RemoveHidden(list);
    if (PlaceSomewhere(spot))
        return spot;
    // Rounding adds 7 to the height at most, so with a whole step more the first spot fits: 1020
    // becomes 1024 on a page of 1028. Place on the next line therefore succeeds.
    Pages().push_back(std::make_unique<Page>(std::max(PageSize, width), std::max(PageSize, height + HeightStep)));
    Pages().back()->Place(spot);
    return spot;
}
