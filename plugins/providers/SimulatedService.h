#pragma once
#include <string>
#include <string_view>

#include "engine/core/Callback.h"
#include "plugins/providers/ServiceJournal.h"

// The base of a service that this device doesn't have: it notes every call and answers as the real one
// would, a moment later and not always well. Settings decide how, here for one named "analytics":
//
//     analyticsProvider     "simulated", or "none": every start and load fails
//     analyticsFailures     so many answers are failures before the first success; 0
//     providerMilliseconds  how long every service takes to answer; 300
class SimulatedService
{
protected:
    explicit SimulatedService(std::string name, std::string usualProvider = "simulated");

    bool Exists() const; // false for "none"

    void Note(std::string_view call, const ServiceValues& values = {}) const;
    void NoteEvent(std::string_view call, const std::string& event, const ServiceValues& values) const;

    // Tells later whether it went well.
    void Answer(Callback<bool> onAnswer);
    // The same for what can't fail, once the service exists.
    static void AnswerWell(Callback<> onAnswer);

private:
    std::string _name;
    std::string _usualProvider;
    int _failures = 0;
};
