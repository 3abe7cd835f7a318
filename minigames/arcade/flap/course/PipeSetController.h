#pragma once
#include <array>

#include "engine/render/SpriteView.h"
#include "engine/scene/Template.h"

class Collider;

// Two pipes with a gap between them, whose middle is the set's place. Between them the pet scores, at any height.
class PipeSetController : public Component
{
public:
    // Set by the template.
    Ref<SpriteView> _topPipeSpriteRenderer;
    Ref<SpriteView> _bottomPipeSpriteRenderer;
    std::array<Ref<Collider>, 2> _pipeColliders;
    Ref<SceneObject> _scoreTriggerObject;

    void SetDistanceBetweenPipes(float distance, bool isAnimated);
    void SetPipeColor(Color color, bool isAnimated);
    void SetPipeColliderStatus(bool isSolid);

protected:
    void OnEnable() override; // scores again when it comes from the pool
};

extern const Template PipeSetTemplate;
