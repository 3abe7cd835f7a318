#pragma once
#include "engine/scene/SceneObject.h"

// Unused: lets the object that it sits on survive scene loads.
class DontDestroy : public Component
{
protected:
    void OnCreate() override { Object().SurviveSceneLoads(); }
};
