#pragma once
#include "engine/bodies/Body.h"
#include "engine/render/SpriteView.h"
#include "engine/scene/Template.h"
#include "engine/tween/TweenSlot.h"
#include "minigames/arcade/jump/course/PlatformTypes.h"

// The pet's feet: what lands.
struct JumpFeet
{
    static constexpr float Depth = 1; // below the pet's middle
    static constexpr float HalfWidth = 1;
};

// A platform throws up whoever lands on it. Its place is the middle of its upper edge. It lets everything through from
// below. A spring is one too.
class PlatformController : public Component
{
public:
    // Set by the template.
    PlatformTypes _platformType{};
    Ref<Body> _rigidbody; // a spring has none: it stands on a platform
    Ref<SpriteView> _platformSpriteRenderer;
    float _jumpForce = 42.6f;
    float _halfWidth = 2.25f;
    std::string _landingSound = "toy_ball";

    // Whether feet come down through its edge within this physics step; to be asked once in every step.
    bool IsLandedOnBy(const Body& pet);
    virtual void Push(Body& pet); // the landing

    // Between two points, back and forth without end.
    void StartMovement(float speed, bool startWithFirstPoint, Vector2 firstPoint, Vector2 secondPoint);
    void StopMovement();

protected:
    void OnCreate() override;
    void OnFixedUpdate() override;
    void OnDisable() override { ResetPlatform(); } // back in the pool

    virtual void InitializeVariables();
    virtual void ResetPlatform();
    virtual void ShowLanding(); // it gives way for a moment
    void PlaySound(const std::string& name) const;

    bool _isSolid = true;

private:
    float EdgeSpeed() const { return _rigidbody ? _rigidbody->Velocity.y : 0; }
    void HeadFor(int point);

    TweenSlot _dip{this};
    Vector2 _movementPoints[2];
    int _nextPoint = 0;
    float _movingSpeed = 0; // 0: it stands
    float _feetHeight = -1; // above the edge, when it was asked last
};

extern const Template DefaultPlatformTemplate;
extern const Template HorizontalMovingPlatformTemplate;
extern const Template VerticalMovingPlatformTemplate;
