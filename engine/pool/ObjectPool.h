#pragma once
#include "engine/scene/Template.h"

class ObjectPool;

// What was taken from the pool, for as long as the taker has it. It tests as empty once it has been returned,
// also when the copy has a new owner by then: so a late return takes it from nobody.
template <class T>
class Pooled
{
public:
    Pooled() = default;
    explicit Pooled(Ref<T> target);

    explicit operator bool() const;
    T* operator->() const { return _target.operator->(); }
    T& operator*() const { return *_target; }
    template <class U>
        requires std::convertible_to<T*, U*>
    operator Ref<U>() const
    {
        return *this ? Ref<U>(_target) : Ref<U>();
    }
    T* Get() const { return *this ? _target.Get() : nullptr; }

private:
    Ref<T> _target;
    uint64_t _life = 0;
};

// Keeps copies of templates that come and go in play. Copies leave the pool with their scene.
class ObjectPool
{
public:
    // Reactivates a returned copy or builds one.
    static SceneObject& Take(const Template& object, SceneObject& parent);
    static SceneObject& Take(const Template& object, SceneObject& parent, Vector3 position, Vector3 angles = {});

    template <class T>
    static Pooled<T> Take(const Template& object, SceneObject& parent)
    {
        return Pooled<T>(Take(object, parent).template FindInChildren<T>());
    }
    template <class T>
    static Pooled<T> Take(const Template& object, SceneObject& parent, Vector3 position, Vector3 angles = {})
    {
        return Pooled<T>(Take(object, parent, position, angles).template FindInChildren<T>());
    }

    // Deactivates at once, ends its routines and the tweens that animate it or its children; copies taken
    // below it are returned with it. The second return does nothing; an object that came from no pool is
    // destroyed.
    static void Return(SceneObject& object);
    static void Return(Ref<SceneObject> object);
    template <class T>
    static void Return(const Pooled<T>& taken)
    {
        if (taken)
            Return(RootOf(taken->Object()));
    }

    // Builds copies ahead of time, without taking any.
    static void Warm(const Template& object, int count);

    // Also draws one copy below this parent, too small to be seen: large letters take long in their first frame,
    // so let that be one in which nobody plays.
    static void DrawAhead(const Template& object, SceneObject& parent);

private:
    template <class T>
    friend class Pooled;
    static SceneObject& RootOf(SceneObject& object); // of the copy that it belongs to
    static uint64_t LifeOf(SceneObject& object);     // since it was taken; another one for each taker
};

template <class T>
Pooled<T>::Pooled(Ref<T> target) : _target(target), _life(target ? ObjectPool::LifeOf(target->Object()) : 0)
{
}

template <class T>
Pooled<T>::operator bool() const
{
    return _target && ObjectPool::LifeOf(_target->Object()) == _life;
}
