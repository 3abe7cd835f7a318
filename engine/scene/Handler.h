#pragma once
#include "engine/scene/SceneObject.h"

// The nearest component upward that handles a kind of event.
template <class Handler>
Ref<Handler> FindHandler(SceneObject& from)
{
    for (Ref<SceneObject> object = &from; object; object = object->Parent())
        for (const auto& component : object->Components())
            if (auto* handler = dynamic_cast<Handler*>(component.get()); handler && component->IsActiveAndEnabled())
                return handler;
    return nullptr;
}
