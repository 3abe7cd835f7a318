#include "tools/backend_server/lobby/Island.h"

#include <algorithm>

#include "engine/core/Random.h"

namespace
{
constexpr double PatienceWithTheSilent = 5; // seconds without a chat connection
}

Island::Island(double now)
{
    for (int i = 0; i < 6; ++i)
        _strollers.emplace_back(i, now);
}

Island::Visitor& Island::Join(const std::string& id, PetDTO pet, Place where, double now)
{
    if (_visitors.empty())
        BeginToTalk(now);
    const auto [found, isNew] = _visitors.try_emplace(id);
    Visitor& visitor = found->second;
    visitor.Id = id;
    visitor.Pet = std::move(pet);
    visitor.Where = where;
    visitor.Goal = FreePlace(id, where);
    visitor.IsPlaying = false;
    visitor.ListenedAt = now;
    if (isNew)
    {
        const size_t host = NearestTo(where);
        _replies.push_back({now + Random::Range(2.0f, 3.5f), host, _strollers[host].Greeting(visitor.Pet.name)});
    }
    return visitor;
}

// What was due while nobody listened would come all at once.
void Island::BeginToTalk(double now)
{
    _replies.clear();
    for (size_t i = 0; i < _strollers.size(); ++i)
        _strollers[i].NextTalkAt = now + 6 + static_cast<double>(i) * 5;
}

Island::Visitor* Island::Find(const std::string& id)
{
    const auto found = _visitors.find(id);
    return found == _visitors.end() ? nullptr : &found->second;
}

void Island::Say(const std::string& id, const std::string& words, double now)
{
    OnSaid(id, words);
    const Visitor* const visitor = Find(id);
    const size_t listener = NearestTo(visitor ? visitor->Where : Place());
    _replies.push_back({now + Random::Range(1.0f, 4.0f), listener, _strollers[listener].Answer(words)});
}

void Island::Step(double now)
{
    ++_tick;
    for (Stroller& stroller : _strollers)
        stroller.Step(now, static_cast<float>(StepSeconds), [&](Place place) { return IsCrowded(place, stroller); });
    for (auto& [id, visitor] : _visitors)
        visitor.Heading = Walk(visitor.Where, visitor.Goal, WalkingSpeed * static_cast<float>(StepSeconds));
    EndVisits(now);
    Talk(now);
}

// Whether anybody else stands there or goes there.
bool Island::IsCrowded(Place place, const Stroller& newcomer) const
{
    constexpr float widthOfPet = 1.6f;
    const auto isThere = [place](Place other) { return DistanceOf(place, other) < widthOfPet; };
    return std::ranges::any_of(_strollers, [&](const Stroller& other) { return &other != &newcomer && isThere(other.Goal()); }) ||
           std::ranges::any_of(_visitors, [&](const auto& entry) { return isThere(entry.second.Where); });
}

void Island::EndVisits(double now)
{
    for (auto& [id, visitor] : _visitors)
        if (IsListening(id))
            visitor.ListenedAt = now;
    std::erase_if(_visitors, [now](const auto& entry) { return now - entry.second.ListenedAt >= PatienceWithTheSilent; });
}

void Island::Talk(double now)
{
    if (_visitors.empty())
        return _replies.clear();
    for (Stroller& stroller : _strollers)
        if (now >= stroller.NextTalkAt)
        {
            stroller.NextTalkAt = now + Random::Range(15.0f, 40.0f);
            OnSaid(stroller.Id, stroller.SmallTalk());
        }
    const auto isDue = [now](const Reply& reply) { return reply.At <= now; };
    for (const Reply& reply : _replies)
        if (isDue(reply))
        {
            // Nobody speaks twice in one breath.
            _strollers[reply.Stroller].NextTalkAt = std::max(_strollers[reply.Stroller].NextTalkAt, now + 8);
            OnSaid(_strollers[reply.Stroller].Id, reply.Words);
        }
    std::erase_if(_replies, isDue);
}

// As wanted, or the freest spot where players arrive.
Place Island::FreePlace(const std::string& visitor, Place wanted) const
{
    const auto roomAt = [&](Place place)
    {
        float room = 1.5f; // more isn't needed
        for (const auto& [id, other] : _visitors)
            if (id != visitor)
                room = std::min(room, DistanceOf(place, other.Goal));
        return room;
    };
    Place freest = wanted;
    for (const float x : {-6.4f, -5.4f, -4.4f, -3.4f})
        for (const float y : {-3.2f, -2.5f, -1.8f})
            if (roomAt({x, y}) > roomAt(freest))
                freest = {x, y};
    return freest;
}

size_t Island::NearestTo(Place place) const
{
    const auto nearest = std::ranges::min_element(_strollers, {}, [place](const Stroller& stroller)
    {
        return DistanceOf(stroller.Where, place);
    });
    return static_cast<size_t>(nearest - _strollers.begin());
}
