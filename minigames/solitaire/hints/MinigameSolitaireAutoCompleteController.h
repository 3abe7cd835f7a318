#pragma once
#include "engine/scene/Component.h"
#include "minigames/solitaire/table/TableNeighbours.h"

class MinigameSolitaireCardLogicController;
class MinigameSolitaireHintController;

enum class AutoCompleteMode : int
{
    FullGameSession = 0,      // offered whenever a card fits a foundation
    OnlyWhenAllDecksClear = 1 // not before every card can be reached
};

// Sends card after card to the foundations for as long as one fits.
class MinigameSolitaireAutoCompleteController : public Component, public SolitaireAutoComplete
{
public:
    static inline float _autoCompletePlaceCardInterval = 0.0166f;

    // Set by the scene.
    AutoCompleteMode Mode = AutoCompleteMode::FullGameSession;
    Ref<SolitaireGame> MinigameSolitaireSceneController;
    Ref<MinigameSolitaireHintController> HintComponent;
    Ref<MinigameSolitaireCardLogicController> CardLogicComponent;
    Ref<SceneObject> AutoCompleteHintButtonObj;

    void CompleteGame(); // the button
    bool IsAutoCompleteActive() const { return _isAutoCompleteActive; }
    void StopAutoComplete() override;

    void ActivateAutoCompleteAvailability();
    void DeactivateAutoCompleteAvailability();

private:
    bool CheckAvailabilityByMode() const;
    Routine PlaceCards();

    bool _isCanComplete = false;
    bool _isAutoCompleteActive = false;
    RoutineHandle _autoCompleteCoroutine;
};
