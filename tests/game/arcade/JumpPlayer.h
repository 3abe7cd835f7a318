#pragma once
#include "engine/core/Random.h"
#include "engine/input/Input.h"
#include "minigames/arcade/jump/platforms/BreakingPlatformController.h"
#include "minigames/arcade/jump/scene/MinigameJumpGameplayController.h"
#include "minigames/arcade/jump/scene/MinigameJumpLevelGeneratorController.h"
#include "minigames/arcade/jump/scene/MinigameJumpSceneController.h"
#include "tests/game/arcade/ArcadeFixture.h"

// Jump, and somebody who plays it with the arrow keys: always towards the highest platform that the jump reaches.
class JumpPlayer : public ArcadeFixture
{
protected:
    static constexpr float Gravity = 9.81f * 7.4f;

    struct Run
    {
        int score = 0;
        double longestHop = 0; // seconds without a new height
    };

    void Begin(uint32_t seed = 1)
    {
        const char* const scene = GameConstants::TOKEN_SCENE_NAME_MINIGAME_JUMP;
        Random::Seed(seed);
        if (_game)
        {
            ControllerManager::Instance->SceneLoadingController->OpenScene(scene, false);
            Frames(2);
            _game = Find<MinigameJumpSceneController>();
        }
        else
            _game = StartGame<MinigameJumpSceneController>(scene);
        _pet = _game->MinigameJumpPetController;
    }

    // Until it falls, or hops on the spot for a minute.
    Run Play()
    {
        Run run;
        for (double lastRise = Now(); _pet->Object().IsActive() && run.longestHop < 60; Frame())
        {
            if (_game->GetScore() > run.score)
                lastRise = Now();
            run.score = _game->GetScore();
            run.longestHop = std::max(run.longestHop, Now() - lastRise);
            Steer();
        }
        Hold(0);
        return run;
    }

    Vector2 Place() const { return _pet->Object().Position().XY(); }

    static void Hold(int direction)
    {
        for (const auto& [key, side] : {std::pair{"Left", -1}, {"Right", 1}})
            if (Input::IsHeld(key) != (direction == side))
                Input::SetKey(key, direction == side);
    }

    Ref<MinigameJumpSceneController> _game;
    Ref<MinigameJumpPetController> _pet;

private:
    void Steer()
    {
        const float side = WayToTarget();
        const float speed = _pet->GetRigidbodyVelocity().x;
        const float left = side - speed * 0.1f; // it glides on for so long
        Hold(left > 0.5f ? 1 : left < -0.5f ? -1 : 0);
    }

    float WayToTarget()
    {
        const float rise = _pet->GetRigidbodyVelocity().y;
        const float width = _game->GameCamera->WorldRect().Size().x;
        const auto reaches = [&](const Ref<PlatformController>& platform)
        {
            const float up = platform->Object().Position().y - Place().y + JumpFeet::Depth;
            return rise > 0 ? rise * rise > 2 * Gravity * (up + 0.3f) : up < 0;
        };
        if (!_target || !_target->Object().IsActive() || !reaches(_target) || rise > _rise)
        {
            _target = nullptr;
            for (const auto& platform : _game->MinigameJumpLevelGeneratorController->GetActivePlatformControllerList())
                if (!dynamic_cast<BreakingPlatformController*>(platform.Get()) && reaches(platform) &&
                    (!_target || platform->Object().Position().y > _target->Object().Position().y))
                    _target = platform;
        }
        _rise = rise;
        const float side = _target ? _target->Object().Position().x - Place().x : 0;
        return std::remainder(side, width); // around the edge, where that is shorter
    }

    Ref<PlatformController> _target;
    float _rise = 0;
};
