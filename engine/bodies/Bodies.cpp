#include "engine/bodies/Bodies.h"

#include <algorithm>
#include <array>
#include <vector>

#include "engine/bodies/Body.h"
#include "engine/bodies/ContactHandlers.h"
#include "engine/bodies/Solver.h"
#include "engine/scene/Handler.h"
#include "engine/scene/World.h"

namespace
{
constexpr std::size_t LayerCount = 32;

std::vector<Body*>& All()
{
    static std::vector<Body*>& all = *new std::vector<Body*>;
    return all;
}

// For each layer the set of those that it meets.
std::array<uint32_t, LayerCount>& LayersMet()
{
    static std::array<uint32_t, LayerCount> layers;
    return layers;
}

template <class Handler>
void TellOne(Collider& listener, Collider& other, void (Handler::*event)(Collider&))
{
    if (!listener.IsAnswering() || !other.IsAnswering())
        return;
    if (const auto handler = FindHandler<Handler>(listener.Object()))
        World::RunGuarded([&] { ((*handler).*event)(other); }, handler.template As<Component>().Get());
}

template <class Handler>
void TellBoth(const Contact& contact, void (Handler::*event)(Collider&))
{
    TellOne(*contact.one, *contact.other, event);
    TellOne(*contact.other, *contact.one, event);
}

void Tell(const Contact& contact)
{
    if (!contact.one || !contact.other)
        return;
    if (contact.one->IsTrigger || contact.other->IsTrigger)
        TellBoth(contact, contact.hasBegun ? &TriggerHandler::OnTriggerEntered : &TriggerHandler::OnTriggerLeft);
    else
        TellBoth(contact, contact.hasBegun ? &ContactHandler::OnContactBegan : &ContactHandler::OnContactEnded);
}
} // namespace

void Bodies::LayerMeetsOnly(int layer, std::initializer_list<int> others)
{
    auto& met = LayersMet();
    uint32_t& own = met.at(static_cast<std::size_t>(layer));
    own = 0;
    for (const int other : others)
        own |= 1u << other;
    for (std::size_t other = 0; other < LayerCount; ++other)
        met[other] = (met[other] & ~(1u << layer)) | (own >> other & 1u) << layer;
}

bool Bodies::DoLayersMeet(int layer, int other)
{
    return LayersMet().at(static_cast<std::size_t>(layer)) >> other & 1;
}

void Bodies::Reset()
{
    LayersMet().fill(~0u);
}

void Bodies::BeginStep()
{
    for (Body* body : All())
        if (body->Kind != BodyKind::Static)
            body->BeginStep();
}

void Bodies::FinishStep()
{
    if (All().empty())
        return;
    for (Body* body : All())
        body->TakeOverMoves();
    const auto contacts = Solver::Step();
    for (Body* body : All())
        body->PutObject(body->_place);
    for (const Contact& contact : contacts)
        Tell(contact);
}

void Bodies::Glide(float progress)
{
    for (Body* body : All())
        if (body->Kind != BodyKind::Static)
            body->Glide(progress);
}

void Bodies::Add(Body& body)
{
    All().push_back(&body);
    Solver::Add(body);
}

void Bodies::Remove(Body& body)
{
    std::erase(All(), &body);
    Solver::Remove(body);
}
