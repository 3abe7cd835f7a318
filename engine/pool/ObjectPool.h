#pragma once
#include "engine/scene/Template.h"

// Keeps copies of templates that come and go in play. Copies leave the pool with their scene.
class ObjectPool
{
public:
    // Reactivates a returned copy or builds one.
    static SceneObject& Take(const Template& object, SceneObject& parent);
    static SceneObject& Take(const Template& object, SceneObject& parent, Vector3 position, Vector3 angles = {});

    template <class T>
    static Ref<T> Take(const Template& object, SceneObject& parent)
    {
        return Take(object, parent).template FindInChildren<T>();
    }
    template <class T>
    static Ref<T> Take(const Template& object, SceneObject& parent, Vector3 position, Vector3 angles = {})
    {
        return Take(object, parent, position, angles).template FindInChildren<T>();
    }

    // Deactivates at once, ends its routines and the tweens that animate it or its children. The
    // second return does nothing; an object that came from no pool is destroyed.
    static void Return(SceneObject& object);
    static void Return(Ref<SceneObject> object);

    // Builds copies ahead of time.
    static void Warm(const Template& object, int count);
};
