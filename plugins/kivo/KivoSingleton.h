#pragma once
#include "engine/core/TypeName.h"
#include "engine/scene/Scenes.h"

// The base of a component of which there is one: class Clock : public KivoSingleton<Clock>.
template <class T>
class KivoSingleton : public Component
{
public:
    // The one in the scene; without one it is made, on an object of its own that survives scene loads.
    static Ref<T> Instance()
    {
        if (!_instance)
            _instance = FindActive<T>();
        if (!_instance)
            _instance = Scenes::PersistentRoot().AddChild("_" + SimpleTypeName(typeid(T))).template Add<T>();
        return _instance;
    }

    // Destroys the component, not its object.
    static void Dispose()
    {
        if (_instance)
            _instance->Destroy();
        _instance = nullptr;
    }

private:
    static inline Ref<T> _instance;
};
