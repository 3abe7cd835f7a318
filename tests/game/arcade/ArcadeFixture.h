#pragma once
#include "app/loading/SceneLoadingController.h"
#include "engine/core/Time.h"
#include "minigames/arcade/frame/ArcadeSceneController.h"
#include "tests/game/StartUpFixture.h"

// One of the small games in the whole app, played with fingers.
class ArcadeFixture : public StartUpFixture
{
protected:
    void TearDown() override
    {
        StarterScene::OtherFirstScene.clear();
        StartUpFixture::TearDown();
    }

    // Its first second begins now.
    template <class Game>
    Ref<Game> StartGame(const std::string& scene)
    {
        StarterScene::OtherFirstScene = scene;
        StartAndArrive();
        ControllerManager::Instance->SceneLoadingController->OpenScene(scene, false);
        Frames(2);
        return Find<Game>();
    }

    void TapInWorld(Vector3 place) { TapAt(Camera::Main()->WorldToScreen(place.XY())); }

    // Until something has happened; returns how long that took.
    double TimeUntil(const std::function<bool()>& hasHappened, double atMost = 60)
    {
        const double start = Now();
        while (!hasHappened() && Now() - start < atMost)
            Frame();
        EXPECT_TRUE(hasHappened()) << "not within " << atMost << " seconds";
        return Now() - start;
    }
};
