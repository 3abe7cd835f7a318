#pragma once
#include "engine/scene/SceneObject.h"
#include "engine/tween/Tween.h"

// The camera trembles when something big goes off.
class MinigameSwapCameraController : public Component
{
public:
    // Set by the scene.
    Ref<SceneObject> _header; // lies on a canvas, which follows the camera: it trembles with the board

    void StartShakeCamera(); // anew, from where the camera rests

protected:
    void OnLateUpdate() override;

private:
    Tween _shakeCameraTween;
};
