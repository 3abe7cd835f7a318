#pragma once
#include <array>

#include "engine/render/SpriteView.h"

// Portals: a ball that falls through the lower ones comes back through the upper one.
class MinigameDunkTeleporterController : public Component
{
public:
    // Set by the scene.
    Ref<SceneObject> _bottomPortalsTransform;
    std::array<Ref<SpriteView>, 2> _bottomPortalSpriteRenderers;
    Ref<SpriteView> _topPortalSpriteRenderer;

    void StartShowBottomPortals();
    void ShowTopPortal();
    void StartOpenTopPortal(); // and it fades
    void HidePortals();
    void TeleportObjectToTopPortal(SceneObject& object) const; // right above it, to fall back

private:
    Tween _topPortal;
};

// At the lower edge of the screen, and below the counters.
Ref<MinigameDunkTeleporterController> AddTeleporter(SceneObject& scene, float topOfScreen);
