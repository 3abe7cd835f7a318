#pragma once
#include "engine/scene/Component.h"

class MenuUI;

// Fills the menu and shows its bars. It stands last in the scene, so that all others have started.
class MenuSceneStarter : public Component
{
public:
    // Set by the scene.
    Ref<::MenuUI> MenuUI;

protected:
    void OnStart() override;
};
