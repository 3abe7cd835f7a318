#include "engine/scene/Template.h"

#include <stdexcept>

#include "engine/scene/Lifecycle.h"

SceneObject& Build(const Template& object, SceneObject& parent)
{
    Lifecycle::Assembly assembly;
    const int childrenBefore = parent.ChildCount();
    try
    {
        SceneObject* built = object ? object._build(parent) : nullptr;
        if (!built)
            throw std::logic_error("The template \"" + object.Name() + "\" builds nothing");
        assembly.SetResult(*built);
        return *built;
    }
    catch (...)
    {
        // Nothing half-built stays behind.
        while (parent.ChildCount() > childrenBefore)
            parent.Child(parent.ChildCount() - 1).Destroy();
        throw;
    }
}
