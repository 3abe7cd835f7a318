/*
 * Decides anew in each late update which cards throw a shadow, from where they are at that moment.
 * A card in flight therefore gets its shadow back once it is clear of its neighbour.
 */
#include "minigames/solitaire/look/CardShadows.h"

#include <cmath>

#include "engine/scene/SceneObject.h"
#include "minigames/solitaire/table/MinigameSolitaireCardController.h"
#include "minigames/solitaire/table/MinigameSolitaireCardLogicController.h"
#include "minigames/solitaire/table/MinigameSolitaireDeckController.h"
#include "minigames/solitaire/table/TableMeasures.h"

namespace
{
bool LiesOn(const MinigameSolitaireCardController& upper, const MinigameSolitaireCardController& lower)
{
    // A positive y means that the upper card is further down the screen, as in a fanned column.
    const Vector3 distance = lower.Object().Position() - upper.Object().Position();
    return std::abs(distance.x) < TableMeasures::CardWidth / 2 && distance.y > -1 &&
           distance.y < TableMeasures::OpenedSpace + 1;
}
} // namespace

void CardShadows::OnLateUpdate()
{
    const Vector3 pack = CardLogicComponent->PackDeck()->Object().Position();
    for (const auto& deck : CardLogicComponent->AllDeckArray)
    {
        Ref<MinigameSolitaireCardController> upper;
        // From the top card down, so that upper is the direct neighbour above; it is null for the
        // top card, which nothing covers.
        for (auto card = deck->CardsArray.rbegin(); card != deck->CardsArray.rend(); ++card)
        {
            // The stock has a shadow of its own.
            const bool isOnPack = Distance((*card)->Object().Position(), pack) < 1;
            (*card)->ShadowImage->SetEnabled(!isOnPack && !(upper && LiesOn(*upper, **card)));
            upper = *card;
        }
    }
}
