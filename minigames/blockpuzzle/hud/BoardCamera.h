#pragma once
#include "engine/canvas/Canvas.h"

// How much is seen around a board.
struct BoardSight
{
    float boardWidth = 10.8f; // in the world, with the phone's margins
    float wideScreenMultiplier = 1.32f;
    float neededWidth = 1020; // of 1080 units: without the margins that very long phones leave out
};

// Shows a board as wide as a phone's screen. On wider screens it leaves free strips on both sides of the board, for
// what stands above it on a phone; on very long ones it comes a little nearer.
class BoardCamera : public Component
{
public:
    // Set by the scene.
    Ref<Camera> _camera;
    BoardSight _sight;

    bool IsScreenWide() const;
    float BannerHeight() const; // in units of the canvases that follow
    // From now on a unit of this canvas is as large as the board's 1080th part.
    void Follow(Ref<Canvas> canvas);

protected:
    void OnCreate() override { Fit(); }
    void OnUpdate() override { Fit(); } // the window may change

private:
    float WidthInUnits() const;
    void Fit();

    std::vector<Ref<Canvas>> _canvases;
};

namespace ui
{
// The camera of a board's scene, with what it shows where there is nothing.
Ref<Camera> BoardCamera(SceneObject& scene, Color background, const BoardSight& sight = {});
} // namespace ui
