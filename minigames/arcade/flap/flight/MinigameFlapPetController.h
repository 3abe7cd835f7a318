#pragma once
#include "engine/bodies/Body.h"
#include "engine/bodies/ContactHandlers.h"
#include "engine/clips/ClipPlayer.h"
#include "engine/core/Event.h"
#include "engine/render/SpriteView.h"
#include "engine/scene/Template.h"
#include "pets/view/BasePetController.h"

// The player's pet with two propellers. It flies ahead by itself, and each tap lifts it. Whatever is solid kills it.
class MinigameFlapPetController : public BasePetController, public ContactHandler, public TriggerHandler
{
public:
    // Set by the template.
    Ref<Body> _rigidbody;
    Ref<SceneObject> _collidersParentObject;
    Ref<SceneObject> _backPropellerObject;
    Ref<ClipPlayer> _topPropellerAnimator;
    Ref<SpriteView> _shieldSpriteRenderer;

    Event<> OnScoreTriggerEnter; // a pipe set is passed
    Event<> OnPetDied;
    Event<Ref<SceneObject>, Vector3> OnCrystalGained; // and where it was

    void PreparePet(); // it glides ahead at its height,
    void RevivePet() { PreparePet(); }
    void StartToFly(); // until nothing holds it there any more
    void Jump();
    bool IsDead() const { return _isPetDead; }

    // One of these at a time: a new one ends the last, whose onComplete isn't called.
    void StartShowShieldTween(Callback<> onComplete = {});
    void StartHideShieldTween(Callback<> onComplete = {});
    void StartBlinkShieldSequence(float delay, Callback<> onComplete = {}); // it is still there at the end
    void SetShieldStatus(bool isShown) { _shieldSpriteRenderer->Object().SetActive(isShown); }

    void OnContactBegan(Collider& other) override;
    void OnTriggerEntered(Collider& other) override;

protected:
    void InitializeVariables() override;
    void OnFixedUpdate() override;

private:
    void ResetBody();
    void SetVelocity(Vector2 velocity);
    void Tilt(bool isDiving);
    void StartPropellers();
    void StopPropellers();
    void Die();

    bool _isPetDead = false;
    float _targetZRotationTime = 1; // from the deepest dive, 0, to 1
    Tween _backPropellerRotationTween;
    Tween _shieldTween;
};

extern const Template MinigameFlapPetTemplate;
