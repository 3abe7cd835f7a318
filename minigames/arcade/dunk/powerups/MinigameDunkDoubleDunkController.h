#pragma once
#include "engine/render/SpriteView.h"
#include "minigames/arcade/dunk/court/MinigameDunkHoopController.h"

// A ring and "2X" around the hoop that counts twice.
class MinigameDunkDoubleDunkController : public Component
{
public:
    // Set by the scene.
    Ref<SpriteView> _circleSpriteRenderer;
    Ref<SpriteView> _2XSpriteRenderer;

    void StartShowDoubleDunkIndicator(Ref<MinigameDunkHoopController> hoop); // and goes along with it
    void StartHideDoubleDunkIndicator(); // it bursts

protected:
    void OnLateUpdate() override { FollowHoop(); }

private:
    void FollowHoop();
    void SetAlpha(float alpha);

    Ref<MinigameDunkHoopController> _hoop;
    Tween _animation;
};

Ref<MinigameDunkDoubleDunkController> AddDoubleDunkIndicator(SceneObject& scene);
