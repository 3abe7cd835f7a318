#pragma once
#include "engine/render/Camera.h"

enum class TransparencySortMode
{
    Default,
    Perspective,
    Orthographic,
    CustomAxis
};

// Unused: chooses in which order a camera draws what lies in one layer.
class TransparencySortModeHelper : public Component
{
public:
    // Set by the scene.
    Ref<Camera> _camera;
    TransparencySortMode _sortMode = TransparencySortMode::Default;
    Vector3 _sortAxis;

    void UpdateCameras() { UpdateCamera(_sortMode, _sortAxis); }
    void UpdateCameras(TransparencySortMode sortMode, Vector3 sortAxis) { UpdateCamera(sortMode, sortAxis); }
    void UpdateCamera(TransparencySortMode sortMode, Vector3 sortAxis);
};
