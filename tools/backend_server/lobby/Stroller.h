#pragma once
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

    void Step(double now, float seconds);

    // Each line is another one than the last.
    std::string Greeting(const std::string& name);
    std::string Answer(const std::string& words);
    std::string SmallTalk();
    double NextTalkAt = 0;

private:
    std::string Pick(const std::vector<std::string>& lines);

    int _stop = 0;
    int _before = -1;
    double _restsUntil = 0;
    std::string _lastLine;
};
