/*
 * Plays four arcade scenes with random touches, keys and absences, and expects nothing but that no
 * error turns up. One generator with a fixed seed drives it all, so a failure comes back in the
 * same frame.
 */
#include <array>
#include <random>

#include "engine/input/Input.h"
#include "tests/game/arcade/ArcadeFixture.h"

// A child with the phone: two fingers that tap wherever something may be, while it tilts the phone and leaves the app.
class ArcadeWildPlayerTest : public ArcadeFixture
{
protected:
    int Any(int below) { return std::uniform_int_distribution(0, below - 1)(_random); }

    void MoveFinger(int number)
    {
        // Zero means that the finger is up. With 3 frames left it moves twice and is then
        // released, so each press is followed by its release.
        int& framesLeft = _framesLeft[number];
        const Vector2 place =
            Screen::Size() * Vector2{0.01f * static_cast<float>(Any(100)), 0.01f * static_cast<float>(Any(100))};
        if (framesLeft == 0 && Any(6) == 0)
            framesLeft = 1 + Any(20), Input::Press(number, place);
        else if (framesLeft > 0)
            --framesLeft > 0 ? Input::Move(number, place) : Input::Release(number, place);
    }

    std::mt19937 _random{7};
    std::array<int, 2> _framesLeft{};
};

TEST_F(ArcadeWildPlayerTest, MinutesOfWildTaps)
{
    for (const char* scene :
         {GameConstants::TOKEN_SCENE_NAME_MINIGAME_MEMORY, GameConstants::TOKEN_SCENE_NAME_MINIGAME_SHELL,
          GameConstants::TOKEN_SCENE_NAME_MINIGAME_DUNK, GameConstants::TOKEN_SCENE_NAME_MINIGAME_JUMP})
    {
        SCOPED_TRACE(scene);
        StartGame<ArcadeSceneController>(scene);
        for (int frame = 0; frame < 3600; ++frame)
        {
            MoveFinger(0);
            MoveFinger(1);
            if (Any(60) == 0)
                Input::SetKey(Any(2) == 0 ? "Left" : "Right", Any(2) == 0);
            // The fingers count as lifted after an absence, so the next touch is a new press and
            // not a move.
            if (Any(600) == 0)
                StayAway(3), _framesLeft = {};
            // A random tap can lead out of the game, and the rest of the frames would then test
            // another scene.
            if (Scenes::ActiveName() != scene) // home
                ControllerManager::Instance->SceneLoadingController->OpenScene(scene, true);
            Frame();
        }
    }
}
