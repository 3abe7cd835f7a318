/*
 * Opens the flight as the first scene and offers a computer player that steers by the real
 * positions of pet and pipes. Fly makes one decision and runs one frame, and FlyTo repeats it
 * until a score or a crash. FindGame must run again whenever the scene has been opened anew,
 * because the three references belong to one opening.
 */
#pragma once
#include "app/loading/SceneLoadingController.h"
#include "engine/input/Input.h"
#include "minigames/arcade/flap/course/MinigameFlapLevelGeneratorController.h"
#include "minigames/arcade/flap/flight/MinigameFlapConstants.h"
#include "minigames/arcade/flap/flight/MinigameFlapPetController.h"
#include "minigames/arcade/flap/scene/MinigameFlapSceneController.h"
#include "tests/game/StartUpFixture.h"

// The flight in the whole app, with a computer player of fair skill.
class FlightFixture : public StartUpFixture
{
protected:
    void SetUp() override
    {
        StartUpFixture::SetUp();
        StarterScene::OtherFirstScene = GameConstants::TOKEN_SCENE_NAME_MINIGAME_FLAP;
    }
    void TearDown() override
    {
        StarterScene::OtherFirstScene.clear();
        StartUpFixture::TearDown();
    }

    void StartGame()
    {
        StartAndArrive();
        Player().SetIsGameRated(true); // nobody asks for it
        Advance(1);
        FindGame();
    }
    void OpenAnew()
    {
        ControllerManager::Instance->SceneLoadingController->OpenScene(GameConstants::TOKEN_SCENE_NAME_MINIGAME_FLAP, false);
        Advance(0.5);
        FindGame();
    }
    void FindGame()
    {
        _game = Find<MinigameFlapSceneController>();
        _course = Find<MinigameFlapLevelGeneratorController>();
        _pet = Find<MinigameFlapPetController>();
    }

    // A point at 60 by 30 percent of the screen, where a tap steers the pet and meets no button.
    static Vector2 FreePlace() { return Screen::Size() * Vector2{0.6f, 0.3f}; }
    Vector2 PlaceOfPet() const { return _pet->Object().Position().XY(); }
    int Score() const { return _game->GetCurrentScore(); }

    // The player taps when the pet would soon be too low in the opening that it is in or comes to next.
    void Fly(double frameTime = FrameTime)
    {
        LookAhead();
        // Looks 0.06 seconds ahead: at a speed of -50 the pet counts as 3 units lower than it is.
        const float heightSoon = PlaceOfPet().y + 0.06f * _pet->_rigidbody->Velocity.y;
        // Lifts the finger of the frame before, so each tap lasts one frame.
        if (_isFingerDown)
            Input::Release(0, FreePlace());
        const bool isGliding = _pet->_rigidbody->HoldsY;
        // A gliding pet is tapped at any height, since only a tap starts the flight. Otherwise the
        // pet must be about to come within 5 units of the lower edge, and at least 0.12 seconds
        // must lie between two taps.
        _isFingerDown = !_isFingerDown && (isGliding || heightSoon < _lowerEdge + 5) && Now() - _lastTap > 0.12;
        if (_isFingerDown)
        {
            _lastTap = Now();
            Input::Press(0, FreePlace());
        }
        Frame(frameTime);
    }
    // Until it has passed so many pipe sets, or crashed.
    void FlyTo(int score)
    {
        while (Score() < score && !_pet->IsDead())
            Fly();
    }

    Ref<MinigameFlapSceneController> _game;
    Ref<MinigameFlapLevelGeneratorController> _course;
    Ref<MinigameFlapPetController> _pet;

private:
    void LookAhead()
    {
        // Both half widths together, 9 units: a set remains the target until it is that far behind
        // the pet.
        constexpr float halfWidths = 5.5f + 3.5f;
        // Takes the first set that isn't passed yet, which relies on the list running from the
        // oldest set to the newest.
        for (const auto& pipeSet : _course->ActivePipeSets())
            if (pipeSet->Object().Position().x + halfWidths > PlaceOfPet().x)
            {
                const float pivot = pipeSet->_bottomPipeSpriteRenderer->Object().Position().y;
                _lowerEdge = pivot + 322 / MinigameFlapConstants::UnitsOfCanvas;
                return;
            }
    }

    // Used until the first set appears, and makes the pet tap below -10. Later the last edge stays
    // in force while no set is ahead.
    float _lowerEdge = -15;
    double _lastTap = -1;
    bool _isFingerDown = false;
};
