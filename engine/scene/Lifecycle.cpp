/*
 * Moves components through their stages and makes the matching callbacks. Refresh stops what
 * should no longer run and brings to life what should; while an Assembly exists, the latter is
 * held back until the last one ends. Destruction takes three steps: Destroy marks and queues,
 * EndDestroyed makes the final callbacks, FreeDestroyed releases the memory. This order matters
 * because the shared lists hold raw pointers.
 */
#include "engine/scene/Lifecycle.h"

#include <algorithm>
#include <utility>

#include "engine/scene/World.h"

namespace
{
struct State
{
    std::vector<Component*> running; // in the order in which they came to life
    bool hasStopped = false;         // some of these don't run any more
    std::vector<Component*> awaitingStart;

    int assemblies = 0;
    std::vector<Component*> heldBack;

    // Points into memory that the two lists below own, so it has to be worked off before they are
    // emptied.
    std::vector<Component*> ending;
    std::vector<std::unique_ptr<SceneObject>> destroyedObjects;
    std::vector<std::unique_ptr<Component>> destroyedComponents;
};

State& TheState()
{
    static State& state = *new State; // Outlives every static object that still refers to it.
    return state;
}
} // namespace

Lifecycle::Assembly::Assembly()
{
    ++TheState().assemblies;
}

Lifecycle::Assembly::~Assembly()
{
    State& state = TheState();
    // Only the last assembly goes on; the count is 0 by then, so BringToLife acts instead of
    // holding back again.
    if (--state.assemblies > 0)
        return;

    std::vector<Component*> awaiting;
    if (_result)
        Collect(*_result, awaiting);
    awaiting.insert(awaiting.end(), state.heldBack.begin(), state.heldBack.end());
    state.heldBack.clear();

    // Stable, so that equal numbers keep their order: components with 0, -1, 0 come as second,
    // first, third.
    std::stable_sort(awaiting.begin(), awaiting.end(),
                     [](const Component* a, const Component* b) { return a->LoadOrder() < b->LoadOrder(); });
    BringToLife(awaiting);
}

void Lifecycle::Refresh(SceneObject& object)
{
    std::vector<Component*> components;
    // Collected beforehand, because callbacks may change the tree. Stop acts only on inactive
    // objects and BringToLife only on active ones, so the same calls serve both directions.
    Collect(object, components);
    Stop(components);
    BringToLife(components);
}

void Lifecycle::Refresh(Component& component)
{
    // Disabling a component alone leaves its routines running; an inactive object or destruction
    // stops them.
    if (component._isRunning && !ShouldRun(component))
        Disable(component);
    else if (!component._isRunning)
        BringToLife({&component});
}

bool Lifecycle::ShouldRun(const Component& component)
{
    const bool isAlive = component._stage == Component::Stage::Created || component._stage == Component::Stage::Started;
    return isAlive && component._isEnabled && component._object->IsActive();
}

void Lifecycle::BringToLife(const std::vector<Component*>& components)
{
    State& state = TheState();
    if (state.assemblies > 0)
    {
        state.heldBack.insert(state.heldBack.end(), components.begin(), components.end());
        return;
    }

    // Any of these callbacks may change what should run, so each is asked in its turn.
    for (Component* component : components)
        if (component->_stage == Component::Stage::Added && component->_object->IsActive())
            Create(*component);
    // A separate loop, so that every OnCreate of the group precedes its first OnEnable. Disabled
    // components are created above too, but not enabled here.
    for (Component* component : components)
        if (!component->_isRunning && ShouldRun(*component))
            Enable(*component);
}

void Lifecycle::Stop(const std::vector<Component*>& components)
{
    // All routines stop before the first OnDisable, including those of components that are
    // disabled themselves.
    for (Component* component : components)
        if (!component->_object->IsActive())
            component->StopRoutines();
    for (Component* component : components)
        if (component->_isRunning && !component->_object->IsActive())
            Disable(*component);
}

void Lifecycle::Create(Component& component)
{
    component._stage = Component::Stage::Created;
    Call<&Component::OnCreate>(component);
}

void Lifecycle::Enable(Component& component)
{
    State& state = TheState();
    // Set before the callback, so that an OnEnable which disables its own component finds it
    // running and gets its OnDisable.
    component._isRunning = true;
    // The mark outlasts a Disable until FreeDestroyed tidies the list, so switching off and on in
    // between doesn't list a component twice.
    if (!component._isListed)
        state.running.push_back(&component);
    component._isListed = true;
    if (component._stage == Component::Stage::Created)
        state.awaitingStart.push_back(&component);
    Call<&Component::OnEnable>(component);
}

void Lifecycle::Disable(Component& component)
{
    component._isRunning = false;
    TheState().hasStopped = true;
    Call<&Component::OnDisable>(component);
}

void Lifecycle::RunStarts()
{
    // A start may bring more to life; these start in the same round.
    auto& awaiting = TheState().awaitingStart;
    // Goes by index and reads the size anew, since OnStart may append and so move the vector's
    // storage.
    for (std::size_t i = 0; i < awaiting.size(); ++i)
    {
        Component& component = *awaiting[i];
        // Switching off and on before the start queues a component twice; the first Start changes
        // its stage, so the second entry is passed over.
        if (component._isRunning && component._stage == Component::Stage::Created)
            Start(component);
    }
    awaiting.clear();
}

void Lifecycle::Start(Component& component)
{
    component._stage = Component::Stage::Started;
    Call<&Component::OnStart>(component);
    World::TellAppState(component);
}

void Lifecycle::Destroy(SceneObject& object, std::unique_ptr<SceneObject> memory)
{
    State& state = TheState();
    state.destroyedObjects.push_back(std::move(memory));
    // Marked before the routines are stopped: StartRoutine refuses destroyed components, so none
    // can begin afterwards.
    MarkDestroyed(object);

    std::vector<Component*> components;
    Collect(object, components);
    state.ending.insert(state.ending.end(), components.begin(), components.end());
    for (Component* component : components)
        component->StopRoutines();
}

void Lifecycle::Destroy(Component& component, std::unique_ptr<Component> memory)
{
    State& state = TheState();
    state.destroyedComponents.push_back(std::move(memory));
    MarkDestroyed(component);
    state.ending.push_back(&component);
    component.StopRoutines();
}

void Lifecycle::MarkDestroyed(SceneObject& object)
{
    object.Referable::MarkDestroyed();
    for (const auto& component : object._components)
        MarkDestroyed(*component);
    for (const auto& child : object._children)
        MarkDestroyed(*child);
}

void Lifecycle::MarkDestroyed(Component& component)
{
    component.Referable::MarkDestroyed();
    // A component that never had OnCreate skips Ending, and End then makes no OnDestroy for it.
    const bool wasCreated = component._stage != Component::Stage::Added;
    component._stage = wasCreated ? Component::Stage::Ending : Component::Stage::Finished;
}

void Lifecycle::EndDestroyed()
{
    auto& ending = TheState().ending;
    std::size_t disabled = 0;
    for (std::size_t ended = 0; ended < ending.size(); ++ended)
    {
        // Everything queued is disabled before the next OnDestroy. With A and B queued, both are
        // disabled and A ends; if that destroys C, C is disabled before B ends.
        for (; disabled < ending.size(); ++disabled)
            if (ending[disabled]->_isRunning)
                Disable(*ending[disabled]);
        End(*ending[ended]);
    }
    ending.clear();
}

void Lifecycle::End(Component& component)
{
    if (std::exchange(component._stage, Component::Stage::Finished) == Component::Stage::Ending)
        Call<&Component::OnDestroy>(component);
}

bool Lifecycle::FreeDestroyed()
{
    State& state = TheState();
    // Clearing the listed mark along with the entry lets Enable list the component again later.
    if (std::exchange(state.hasStopped, false))
        std::erase_if(state.running,
                      [](Component* component)
                      {
                          component->_isListed = component->_isRunning;
                          return !component->_isRunning;
                      });
    // RunStarts looks into every entry, so destroyed ones must leave before their memory does.
    std::erase_if(state.awaitingStart, [](const Component* component) { return component->IsDestroyed(); });

    // The components go first: they may still speak to their object.
    const auto objects = std::exchange(state.destroyedObjects, {});
    // Locals die in reverse order, so this one, declared last, is freed first. The shared lists
    // are already empty then, and anything a destructor destroys waits there for the next call.
    const auto components = std::exchange(state.destroyedComponents, {});
    return !components.empty() || !objects.empty();
}

void Lifecycle::Collect(const SceneObject& object, std::vector<Component*>& components)
{
    for (const auto& component : object._components)
        components.push_back(component.get());
    for (const auto& child : object._children)
        Collect(*child, components);
}

void Lifecycle::CollectActive(const SceneObject& object, std::vector<Component*>& components)
{
    // Leaves out the whole branch below an inactive object, whereas Collect takes everything.
    if (!object._isActiveSelf)
        return;
    for (const auto& component : object._components)
        if (component->_isEnabled)
            components.push_back(component.get());
    for (const auto& child : object._children)
        CollectActive(*child, components);
}

const std::vector<Component*>& Lifecycle::Running()
{
    return TheState().running;
}
