#pragma once
#include <functional>
#include <string>

#include "backend/records/PetDTO.h"
#include "tools/backend_server/lobby/Paths.h"

// An invented player: walks from stop to stop, rests, and has something to say.
class Stroller
{
public:
    Stroller(int number, double now);

    std::string Id;
    PetDTO Pet;
    Place Where;
    Place Heading; // of the last step: 0 while it rests

    // It rests only where there is room, and goes there rather than elsewhere.
    void Step(double now, float seconds, const std::function<bool(Place)>& isCrowded);
    Place Goal() const { return Paths::Of(_stop); }

    // Each line is another one than the last.
    std::string Greeting(const std::string& name);
    std::string Answer(const std::string& words);
    std::string SmallTalk();
    double NextTalkAt = 0;

private:
    int NextStop(const std::function<bool(Place)>& isCrowded) const;
    std::string Pick(const std::vector<std::string>& lines);

    int _stop = 0;
    int _before = -1;
    double _restsUntil = 0;
    std::string _lastLine;
};
