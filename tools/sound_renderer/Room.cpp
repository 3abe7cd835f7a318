#include "tools/sound_renderer/Room.h"

namespace
{
// What comes out of the line, darker each time, is heard and goes in again.
void AddEcho(Samples& wet, const Samples& dry, std::size_t delay, double back)
{
    Samples line(delay);
    double soft = 0;
    for (std::size_t i = 0; i < dry.size(); i++)
    {
        double& passing = line[i % delay];
        soft = soft + 0.35 * (passing - soft);
        passing = dry[i] + back * soft;
        wet[i] += soft;
    }
}

void Spread(Samples& wet, std::size_t delay)
{
    Samples line(delay);
    for (std::size_t i = 0; i < wet.size(); i++)
    {
        double& passing = line[i % delay];
        const double in = wet[i] + 0.5 * passing;
        wet[i] = passing - 0.5 * in;
        passing = in;
    }
}
}

void AddRoom(Samples& samples, double level)
{
    Samples wet(samples.size());
    AddEcho(wet, samples, 1103, 0.62);
    AddEcho(wet, samples, 1289, 0.57);
    AddEcho(wet, samples, 1481, 0.53);
    AddEcho(wet, samples, 1693, 0.48);
    Spread(wet, 331);
    Spread(wet, 113);
    for (std::size_t i = 0; i < samples.size(); i++)
        samples[i] += level * wet[i];
}
