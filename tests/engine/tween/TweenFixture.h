#pragma once
#include <gtest/gtest.h>

#include <string>

#include "engine/scene/Scenes.h"
#include "engine/scene/World.h"
#include "engine/tween/Tween.h"
#include "engine/tween/TweenSystem.h"
#include "engine/tween/TweenTargets.h"

class Player : public Component
{
};

// A card on a table, a player who moves it, and a log of what the tweens tell.
class TweenFixture : public ::testing::Test
{
protected:
    TweenFixture() { StartAnew(); }
    ~TweenFixture() override { StartAnew(); }

    void StartAnew()
    {
        World::Reset();
        TweenSystem::Reset();
        card = &Scenes::Root().AddChild("card");
        player = Scenes::Root().AddChild("player").Add<Player>();
        log.clear();
    }

    void Step(float seconds, int times = 1)
    {
        for (int i = 0; i < times; ++i)
            TweenSystem::Step(seconds, seconds);
    }

    Callback<> Log(std::string text)
    {
        return [this, text] { log += text + " "; };
    }

    // A second that tells its beginning and its end: "name( name)".
    Tween Second(const std::string& name)
    {
        return TweenFloat(nullptr, 0, 1, 1, [](float) {}).OnStart(Log(name + "(")).OnComplete(Log(name + ")"));
    }

    // Changes nothing that another would change too.
    static Tween Wait(float seconds) { return TweenFloat(nullptr, 0, 1, seconds, [](float) {}); }

    float X() const { return card->Position().x; }
    Tween MoveX(float x, float seconds) { return MoveXTo(card, x, seconds).SetEase(Ease::Linear); }

    Ref<SceneObject> card;
    Ref<Player> player;
    std::string log;
};
