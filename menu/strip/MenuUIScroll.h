#pragma once
#include "engine/core/Event.h"
#include "engine/core/Vector.h"
#include "engine/scene/Component.h"

// Tells how the first finger moves over the menu.
class MenuUIScroll : public Component
{
public:
    // The finger's place in pixels, and in screen widths.
    Event<Vector2, Vector2> OnDragBegin;
    Event<Vector2, Vector2> OnDrag;
    Event<Vector2, Vector2> OnDragEnd;

protected:
    void OnUpdate() override;
    void OnAppPause(bool isPaused) override;

private:
    static void Tell(Event<Vector2, Vector2>& event);

    bool _isDown = false;
};
