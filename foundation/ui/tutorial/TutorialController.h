#pragma once
#include <vector>

#include "engine/core/Event.h"
#include "engine/render/Camera.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/UiRect.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Image.h"

// Leads the player through a list of places with a pulsing hand. It doesn't know what a step means:
// whoever does calls ProcessNextTutorialStep when the player has done it.
class TutorialController : public Component
{
public:
    // Set by the scene or template. All but the hand and the steps may be empty.
    bool _useTutorialBackground = false;
    Ref<UiRect> _hand;
    Ref<Image> _tutorialBackground;
    Ref<Camera> _camera;
    Vector2 _tutorialCameraPosition;
    std::vector<Ref<UiRect>> _tutorialSteps; // empty ones are skipped

    Event<> OnTutorialStarted;
    Event<> OnTutorialCompleted;

    void PrepareTutorial(); // back to the beginning
    void ShowTutorial();    // at the first step; after HideTutorial at the one behind the last shown
    void ProcessNextTutorialStep();
    void HideTutorial();

    void SetTutorialHandStatus(bool isActive);
    void SetTutorialBackgroundStatus(bool isActive);
    void ShowAboveBackground(SceneObject& object);
    bool IsTutorialActive() const { return _isTutorialActive; }

private:
    void SetTutorialStatus(bool isActive);
    Ref<UiRect> GetCurrentTutorialStep() const;
    void StartTutorialSequence(Vector3 handPosition, Vector3 handRotation);

    bool _isTutorialActive = false;
    bool _isFirstStepProcessed = false;
    int _currentTutorialStep = -1;
    Tween _tutorialSequence;
};
