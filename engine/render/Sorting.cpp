/*
 * Turns sorting layer names into their positions in one shared list, so Define has to run before
 * Find can succeed. Defining again replaces the whole list; indices handed out earlier are not
 * adjusted.
 */
#include "engine/render/Sorting.h"

#include <algorithm>
#include <vector>

#include "engine/core/Console.h"
#include "engine/render/Camera.h"

namespace
{
std::vector<std::string>& Names()
{
    static std::vector<std::string> names;
    return names;
}
} // namespace

void SortingLayers::Define(std::initializer_list<std::string> names)
{
    Names() = names;
}

int SortingLayers::Find(const std::string& name)
{
    const auto found = std::find(Names().begin(), Names().end(), name);
    if (found != Names().end())
        return static_cast<int>(found - Names().begin());
    Console::Error("There is no sorting layer \"" + name + "\"");
    return 0;
}

Ref<Camera> SortingGroup::ShownBy() const
{
    return nullptr;
}
