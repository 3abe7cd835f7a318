#pragma once
#include <stdexcept>
#include <string>

// Does the work; an error on the way is passed on with the name of the place that it belongs to.
template <typename Work>
void WorkAt(const std::string& place, const Work& work)
{
    try
    {
        work();
    }
    catch (const std::exception& error)
    {
        throw std::runtime_error(place + ": " + error.what());
    }
}
