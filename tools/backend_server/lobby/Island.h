#pragma once
#include <functional>
#include <map>
#include <vector>

#include "tools/backend_server/lobby/Stroller.h"

// Who is on the island: players who have come, and six invented ones. It moves in steps of a tenth of a second.
class Island
{
public:
    static constexpr double StepSeconds = 0.1;

    struct Visitor
    {
        std::string Id;
        PetDTO Pet;
        Place Where;
        Place Goal; // not where somebody else stands
        Place Heading;
        bool IsPlaying = false; // in a game, where nobody sees them
        double ListenedAt = 0;  // to the chat
    };

    // Somebody says something: to everybody.
    std::function<void(const std::string& id, const std::string& words)> OnSaid;
    std::function<bool(const std::string& id)> IsListening;

    explicit Island(double now);

    Visitor& Join(const std::string& id, PetDTO pet, Place where, double now);
    Visitor* Find(const std::string& id);
    void Leave(const std::string& id) { _visitors.erase(id); }

    // A player's words may get an answer a little later.
    void Say(const std::string& id, const std::string& words, double now);

    void Step(double now);
    int Tick() const { return _tick; }
    const std::map<std::string, Visitor>& Visitors() const { return _visitors; }
    const std::vector<Stroller>& Strollers() const { return _strollers; }

private:
    struct Reply
    {
        double At = 0;
        size_t Stroller = 0;
        std::string Words;
    };
    Place FreePlace(const std::string& visitor, Place wanted) const;
    size_t NearestTo(Place place) const;
    bool IsCrowded(Place place, const Stroller& newcomer) const;
    void EndVisits(double now);
    void BeginToTalk(double now);
    void Talk(double now);

    std::map<std::string, Visitor> _visitors;
    std::vector<Stroller> _strollers;
    std::vector<Reply> _replies;
    int _tick = 0;
};
