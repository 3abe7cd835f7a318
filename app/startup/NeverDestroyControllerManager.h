#pragma once
#include "engine/scene/SceneObject.h"

// Holds the controllers that outlive a restart of the game. It has to exist before the first registry,
// in which they take their places.
class NeverDestroyControllerManager : public Component
{
public:
    static inline Ref<NeverDestroyControllerManager> Instance;

protected:
    void OnCreate() override;
};
