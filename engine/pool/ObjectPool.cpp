/*
 * Lends out copies of templates and stores them when they come back. A copy built here carries a
 * PooledCopy with its template's name, its first place and a life count; while unused it lies
 * inactive below the scene's PoolRoom, stacked by that name. Take pops or builds one, and Return
 * pushes it back. Each return raises the life count, which the Pooled handles compare with their
 * own to notice that their copy is gone.
 */
#include "engine/pool/ObjectPool.h"

#include <map>
#include <vector>

#include "engine/scene/Lifecycle.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/UiRect.h"
#include "engine/scene/World.h"

namespace
{
// Marks a copy, and knows where a new one lies.
class PooledCopy : public Component
{
public:
    std::string TemplateName;
    bool IsInPool = false;
    // Starts at 1, as LifeOf answers 0 for objects that belong to no copy.
    uint64_t Life = 1;

    void RememberPlace();
    void RestorePlace() const;

private:
    Vector3 _position;
    Vector3 _angles;
    Vector3 _scale;
    Vector2 _anchoredPosition;
};

void PooledCopy::RememberPlace()
{
    _position = Object().LocalPosition();
    _angles = Object().LocalAngles();
    _scale = Object().LocalScale();
    if (const auto* rectangle = Object().Rectangle())
        _anchoredPosition = rectangle->AnchoredPosition();
}

// Undoes what the last taker did to the place, such as the scale of 0 that DrawAhead sets.
void PooledCopy::RestorePlace() const
{
    Object().SetLocalPosition(_position);
    Object().SetLocalAngles(_angles);
    Object().SetLocalScale(_scale);
    if (auto* rectangle = Object().Rectangle())
        rectangle->SetAnchoredPosition(_anchoredPosition);
}

// Holds the returned copies of a scene below itself, so they go with it.
class PoolRoom : public Component
{
public:
    static PoolRoom& OfScene();

    void Keep(PooledCopy& copy);
    Ref<PooledCopy> TakeOut(const Template& object);

private:
    std::map<std::string, std::vector<Ref<PooledCopy>>> _copies;
};

PoolRoom& PoolRoom::OfScene()
{
    static Ref<PoolRoom> room;
    if (!room)
    {
        SceneObject& object = Scenes::Root().AddChild("Pool");
        object.SetActive(false);
        room = object.Add<PoolRoom>();
    }
    return *room;
}

void PoolRoom::Keep(PooledCopy& copy)
{
    // Marked before the copies below are returned, so that a repeated Return of this one ends at
    // once.
    copy.IsInPool = true;
    ++copy.Life;
    // Copies taken below this one go back to their own stacks, or the next taker would get them
    // along with it. If A holds B and B holds C, returning B already returns C; when the loop
    // comes to C, IsInPool stops the second return.
    for (const auto& below : copy.Object().FindAllInChildren<PooledCopy>())
        if (below != Ref<PooledCopy>(&copy))
            ObjectPool::Return(below->Object());
    copy.Object().SetActive(false);
    copy.Object().SetParent(Object(), false);
    _copies[copy.TemplateName].push_back(&copy);
}

Ref<PooledCopy> PoolRoom::TakeOut(const Template& object)
{
    auto& copies = _copies[object.Name()];
    // The last one returned goes out first. Entries whose copy no longer exists are dropped on the
    // way.
    while (!copies.empty())
    {
        const auto copy = copies.back();
        copies.pop_back();
        if (copy)
            return copy;
    }
    return nullptr;
}

PooledCopy& BuildCopy(const Template& object, SceneObject& parent)
{
    const auto copy = Build(object, parent).Add<PooledCopy>();
    copy->TemplateName = object.Name();
    copy->RememberPlace();
    return *copy;
}

SceneObject& TakeOrBuild(const Template& object, SceneObject& parent)
{
    const auto copy = PoolRoom::OfScene().TakeOut(object);
    if (!copy)
        return BuildCopy(object, parent).Object();

    copy->IsInPool = false;
    // The remembered values are local, so the parent comes first; activation comes last, so the
    // copy wakes in its place.
    copy->Object().SetParent(parent, false);
    copy->RestorePlace();
    copy->Object().SetActive(true);
    return copy->Object();
}
} // namespace

SceneObject& ObjectPool::Take(const Template& object, SceneObject& parent)
{
    Lifecycle::Assembly assembly;
    SceneObject& copy = TakeOrBuild(object, parent);
    assembly.SetResult(copy);
    return copy;
}

SceneObject& ObjectPool::Take(const Template& object, SceneObject& parent, Vector3 position, Vector3 angles)
{
    // It is in its place before it comes to life.
    Lifecycle::Assembly assembly;
    SceneObject& copy = Take(object, parent);
    // These replace the place that the inner Take has just restored, so they have to follow it.
    copy.SetPosition(position);
    copy.SetAngles(angles);
    assembly.SetResult(copy);
    return copy;
}

void ObjectPool::Return(SceneObject& object)
{
    const auto copy = object.Find<PooledCopy>();
    if (!copy)
        return object.Destroy();
    if (copy->IsInPool || object.IsDestroyed())
        return;
    PoolRoom::OfScene().Keep(*copy);
    // Raised after Keep: listeners meet an object that is already inactive, below the room and in
    // its next life.
    World::ReturnedToPool().Raise(object);
}

void ObjectPool::Return(Ref<SceneObject> object)
{
    if (object)
        Return(*object);
}

SceneObject& ObjectPool::RootOf(SceneObject& object)
{
    const auto copy = object.FindInParents<PooledCopy>();
    return copy ? copy->Object() : object;
}

uint64_t ObjectPool::LifeOf(SceneObject& object)
{
    const auto copy = object.FindInParents<PooledCopy>();
    return copy ? copy->Life : 0;
}

void ObjectPool::Warm(const Template& object, int count)
{
    PoolRoom& room = PoolRoom::OfScene();
    for (int i = 0; i < count; ++i)
        room.Keep(BuildCopy(object, room.Object()));
}

void ObjectPool::DrawAhead(const Template& object, SceneObject& parent)
{
    SceneObject& copy = Take(object, parent);
    copy.SetLocalScale(0);
    // Holds a Ref, so if the copy is destroyed before then, Return finds it empty and does
    // nothing.
    copy.Find<PooledCopy>()->AfterFrame([copy = Ref<SceneObject>(&copy)] { Return(copy); });
}
