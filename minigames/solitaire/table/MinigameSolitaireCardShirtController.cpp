#include "minigames/solitaire/table/MinigameSolitaireCardShirtController.h"

#include "minigames/solitaire/table/MinigameSolitaireCardController.h"
#include "minigames/solitaire/table/MinigameSolitaireCardLogicController.h"

void MinigameSolitaireCardShirtController::OnStart()
{
    for (const auto& card : CLComponent->CardsArray)
        card->UpdateCardImg();
}
