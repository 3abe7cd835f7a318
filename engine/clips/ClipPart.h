#pragma once
#include "engine/clips/Clip.h"
#include "engine/render/Sprite.h"
#include "engine/render/Visual.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Controls.h"

// An object that clips move, and how it stands without them.
class ClipPart
{
public:
    explicit ClipPart(SceneObject& object);

    void Begin() { _from = _now; }
    void Show(const ClipTrack& track, float time);
    void ReturnToRest(const ClipTrack& track); // what this track has moved
    void SetRestingSprite(const std::string& sprite);

private:
    struct Pose
    {
        Vector2 place;
        float turn = 0;
        Vector2 scale{1, 1};
        float alpha = 1;
    };

    Vector2 Place() const;
    void SetPlace(Vector2 place);
    void SetTurn(float turn);
    void SetScale(Vector2 scale);
    float Alpha() const;
    void SetAlpha(float alpha);
    Sprite GetSprite() const;
    void SetSprite(Sprite sprite);

    Ref<SceneObject> _object;
    Ref<Visual> _visual; // may be empty, as may the group
    Ref<UiGroup> _group;

    // At rest.
    Vector2 _place;
    float _angle = 0;
    Vector2 _scale;
    float _alpha = 1;
    Sprite _sprite;
    int _order = 0;

    // From there, but for the alpha.
    Pose _now;
    Pose _from; // when the clip began
};
