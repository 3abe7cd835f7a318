#pragma once
#include "engine/scene/Component.h"

// Opens the start-up scene one frame after the app has begun, or has begun anew.
class GameLoaderSceneController : public Component
{
protected:
    void OnCreate() override;

private:
    static void LoadStarterScene();
};
