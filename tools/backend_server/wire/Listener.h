#pragma once
#include <algorithm>
#include <cerrno>
#include <chrono>
#include <cmath>
#include <csignal>
#include <cstring>
#include <stdexcept>
#include <vector>

#include <poll.h>

// Seconds that only ever go forward.
inline double SteadyNow()
{
    return std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch()).count();
}

// Somebody who waits for the network. All share one thread and one loop.
class Listener
{
public:
    static constexpr double Never = 1e18;

    virtual ~Listener() = default;
    virtual void WaitFor(std::vector<pollfd>& sockets) const = 0; // adds what it waits for
    virtual double NextStepAt() const { return Never; }           // even if nothing comes
    virtual void Step() = 0;                                      // does what can be done without waiting

    [[noreturn]] static void RunAll(const std::vector<Listener*>& listeners)
    {
        std::signal(SIGPIPE, SIG_IGN); // TLS raises it when a client has hung up.
        while (true)
        {
            std::vector<pollfd> sockets;
            double next = Never;
            for (const Listener* listener : listeners)
            {
                listener->WaitFor(sockets);
                next = std::min(next, listener->NextStepAt());
            }
            const double wait = std::clamp(next - SteadyNow(), 0.0, 3600.0);
            if (poll(sockets.data(), sockets.size(), static_cast<int>(std::ceil(wait * 1000))) < 0 && errno != EINTR)
                throw std::runtime_error(std::string("Can't wait for the network: ") + std::strerror(errno));
            for (Listener* listener : listeners)
                listener->Step();
        }
    }
};
