#include "minigames/arcade/jump/platforms/BreakingPlatformController.h"

#include "plugins/kivo/KivoActionExtension.h"

namespace
{
const Clip Break{{.Name = "Break", .Length = 0.6f, .Tracks = {
    {.Part = "Picture", .Alpha = {{0, 0}}},
    {.Part = "Left", .Place = {{0.6f, {-1.2f, 0}, Ease::OutQuad}}, .Turn = {{0.6f, 75, Ease::OutQuad}}, .Alpha = {{0, 1}, {0.3f, 1}, {0.6f, 0}}},
    {.Part = "Right", .Place = {{0.6f, {1.2f, 0}, Ease::OutQuad}}, .Turn = {{0.6f, -75, Ease::OutQuad}}, .Alpha = {{0, 1}, {0.3f, 1}, {0.6f, 0}}},
}}};
} // namespace

void BreakingPlatformController::Push(Body& /*pet*/)
{
    _isSolid = false;
    PlaySound("toy_crack");
    const float sideways = _rigidbody->Velocity.x;
    StopMovement();
    _rigidbody->Velocity = {sideways, _fallingDownVelocity};
    _animator->Play(Break, [this] { OnBreakingFinished(); });
}

void BreakingPlatformController::OnBreakingFinished()
{
    _rigidbody->Velocity.y = 0;
    SafeInvoke(std::exchange(_onBreakingFinished, {}));
}

void BreakingPlatformController::InitializeVariables()
{
    PlatformController::InitializeVariables();
    _onBreakingFinished = {};
}

void BreakingPlatformController::ResetPlatform()
{
    PlatformController::ResetPlatform();
    _animator->Stop();
}
