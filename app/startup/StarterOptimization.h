#pragma once
#include "engine/render/SpriteView.h"
#include "engine/ui/Controls.h"

// Uses the digests and the tweens once, so that their first use slows down start-up and not a game.
class StarterOptimization : public Component
{
public:
    // Set by the template: things that can be animated and that nobody sees.
    Ref<SceneObject> _tweenSample1;
    Ref<UiRect> _tweenSample2;
    Ref<UiRect> _tweenSample4;
    Ref<Image> _tweenSample6;
    Ref<SpriteView> _tweenSample7;
    Ref<UiGroup> _tweenSample8;

protected:
    void OnStart() override;

private:
    void UseDigests();
    void UseTweens();
};

namespace ui
{
// To be added before what is to be seen.
void AddStarterOptimization(SceneObject& scene);
} // namespace ui
