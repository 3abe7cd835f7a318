#include "minigames/solitaire/hints/MinigameSolitaireAutoCompleteController.h"

#include <algorithm>

#include "engine/scene/SceneObject.h"
#include "foundation/device/InputLock.h"
#include "minigames/solitaire/hints/MinigameSolitaireHintController.h"
#include "minigames/solitaire/table/MinigameSolitaireCardController.h"
#include "minigames/solitaire/table/MinigameSolitaireDeckController.h"

void MinigameSolitaireAutoCompleteController::ActivateAutoCompleteAvailability()
{
    _isCanComplete = true;
    AutoCompleteHintButtonObj->SetActive(CheckAvailabilityByMode());
}

void MinigameSolitaireAutoCompleteController::DeactivateAutoCompleteAvailability()
{
    _isCanComplete = false;
    AutoCompleteHintButtonObj->SetActive(false);
}

bool MinigameSolitaireAutoCompleteController::CheckAvailabilityByMode() const
{
    if (Mode == AutoCompleteMode::FullGameSession)
        return true;
    const auto isDraggable = [](const auto& card) { return card->IsDraggable; };
    const auto isFree = [&](const auto& column) { return std::ranges::all_of(column->CardsArray, isDraggable); };
    return std::ranges::all_of(CardLogicComponent->BottomDeckArray(), isFree) &&
           !CardLogicComponent->PackDeck()->HasCards() && CardLogicComponent->WasteDeck()->CardsCount() <= 1;
}

void MinigameSolitaireAutoCompleteController::CompleteGame()
{
    if (!_isCanComplete)
        return;
    DeactivateAutoCompleteAvailability();
    _isAutoCompleteActive = true;
    _autoCompleteCoroutine = StartRoutine(PlaceCards());
}

Routine MinigameSolitaireAutoCompleteController::PlaceCards()
{
    CardLogicComponent->LandFlyingCards();
    if (MinigameSolitaireSceneController->InputLock().IsLocked())
        co_await While([this] { return MinigameSolitaireSceneController->InputLock().IsLocked(); });
    MinigameSolitaireSceneController->InputLock().Hold(this);
    while (!HintComponent->AutoCompleteHints().empty())
    {
        const auto move = HintComponent->AutoCompleteHints().front();
        const auto card = CardLogicComponent->CardOf(move.card);
        const auto target = CardLogicComponent->AllDeckArray[move.target];
        CardLogicComponent->MoveControllerComponent->ExecutePlaceCardMove(card, target, true);
        co_await While([card] { return card->IsCardMoveTweenActive(); });
        co_await Seconds(_autoCompletePlaceCardInterval);
    }
    _isAutoCompleteActive = false;
    MinigameSolitaireSceneController->InputLock().Release(this);
    HintComponent->UpdateAvailableForDragCards();
}

void MinigameSolitaireAutoCompleteController::StopAutoComplete()
{
    _autoCompleteCoroutine.Stop();
    _isAutoCompleteActive = false;
    MinigameSolitaireSceneController->InputLock().Release(this);
    DeactivateAutoCompleteAvailability();
}
