#pragma once
#include <atomic>
#include <cstddef>
#include <exception>
#include <mutex>
#include <thread>
#include <vector>

// Calls work(i) for every i below count, on all cores. What one of them throws first is thrown on here.
template <typename Work>
void ForEachInParallel(std::size_t count, const Work& work)
{
    std::atomic<std::size_t> next = 0;
    std::exception_ptr failure;
    std::mutex failureLock;

    auto workUntilDone = [&]
    {
        try
        {
            for (std::size_t i = next++; i < count; i = next++)
                work(i);
        }
        catch (...)
        {
            next = count;
            std::lock_guard lock(failureLock);
            if (!failure)
                failure = std::current_exception();
        }
    };

    {
        std::vector<std::jthread> threads(std::thread::hardware_concurrency());
        for (auto& thread : threads)
            thread = std::jthread(workUntilDone);
        workUntilDone();
    }
    if (failure)
        std::rethrow_exception(failure);
}
