#pragma once
#include <chrono>

// What one of so many runs takes.
template <class Work>
double Milliseconds(int times, const Work& work)
{
    const auto start = std::chrono::steady_clock::now();
    for (int i = 0; i < times; i++)
        work();
    return std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count() / times;
}
