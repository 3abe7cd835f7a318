#include "foundation/ui/tutorial/TutorialController.h"

#include "engine/lists/Layout.h"
#include "engine/tween/TweenTargets.h"

void TutorialController::PrepareTutorial()
{
    _tutorialSequence.Kill();
    if (_camera)
        _camera->Object().SetPosition({_tutorialCameraPosition.x, _tutorialCameraPosition.y, 0});

    _isTutorialActive = false;
    _isFirstStepProcessed = false;
    _currentTutorialStep = -1;
}

void TutorialController::ShowTutorial()
{
    if (_isTutorialActive)
        return;
    _isTutorialActive = true;
    _isFirstStepProcessed = false;
    SetTutorialStatus(true);
    SetTutorialBackgroundStatus(_useTutorialBackground);
    ProcessNextTutorialStep();
}

void TutorialController::ProcessNextTutorialStep()
{
    Ref<UiRect> step;
    while (!step)
    {
        if (_currentTutorialStep >= static_cast<int>(_tutorialSteps.size()))
        {
            OnTutorialCompleted.Raise();
            return HideTutorial();
        }
        ++_currentTutorialStep;
        step = GetCurrentTutorialStep();
    }

    _tutorialSequence.Kill();
    SetTutorialHandStatus(true);
    Layout::LayOutAll(); // The step may stand in a list that has just been filled.
    StartTutorialSequence(step->Object().Position(), step->Object().Angles());

    if (std::exchange(_isFirstStepProcessed, true))
        return;
    OnTutorialStarted.Raise();
}

void TutorialController::HideTutorial()
{
    if (!_isTutorialActive)
        return;
    _isTutorialActive = false;
    _isFirstStepProcessed = false;
    _tutorialSequence.Kill();
    SetTutorialStatus(false);
    SetTutorialHandStatus(false);
    SetTutorialBackgroundStatus(false);
}

void TutorialController::SetTutorialHandStatus(bool isActive)
{
    _hand->Object().SetActive(isActive);
}

void TutorialController::SetTutorialBackgroundStatus(bool isActive)
{
    if (_tutorialBackground)
        _tutorialBackground->Object().SetActive(isActive);
}

void TutorialController::ShowAboveBackground(SceneObject& object)
{
    if (!_tutorialBackground)
        return;
    SceneObject& background = _tutorialBackground->Object();
    Layout::LayOutAll();
    object.SetParent(*background.Parent());
    object.SetSiblingIndex(background.SiblingIndex() + 1);
}

void TutorialController::SetTutorialStatus(bool isActive)
{
    Object().SetActive(isActive);
}

Ref<UiRect> TutorialController::GetCurrentTutorialStep() const
{
    const bool isInside = _currentTutorialStep >= 0 && _currentTutorialStep < static_cast<int>(_tutorialSteps.size());
    return isInside ? _tutorialSteps[_currentTutorialStep] : nullptr;
}

void TutorialController::StartTutorialSequence(Vector3 handPosition, Vector3 handRotation)
{
    SceneObject& hand = _hand->Object();
    hand.SetPosition(handPosition);
    hand.SetAngles(handRotation);
    hand.SetLocalScale(1);
    _tutorialSequence = ScaleTo(hand, 1.16f, 0.32f).SetLoops(-1, true).Start(this);
}
