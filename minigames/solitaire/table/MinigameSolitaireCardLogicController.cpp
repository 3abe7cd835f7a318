#include "minigames/solitaire/table/MinigameSolitaireCardLogicController.h"

#include <algorithm>
#include <numeric>

#include "engine/core/Time.h"
#include "engine/render/Screen.h"
#include "engine/scene/SceneObject.h"
#include "foundation/device/InputLock.h"
#include "foundation/util/CommonUtil.h"
#include "minigames/solitaire/sound/MinigameSolitaireAudioController.h"
#include "minigames/solitaire/table/HandOrientationElement.h"
#include "minigames/solitaire/table/MinigameSolitaireCardController.h"
#include "minigames/solitaire/table/MinigameSolitaireCardShirtController.h"
#include "minigames/solitaire/table/MinigameSolitaireDeckController.h"
#include "minigames/solitaire/table/TableMeasures.h"
#include "plugins/kivo/KivoActionExtension.h"

using AudioType = MinigameSolitaireAudioController::AudioType;

void MinigameSolitaireCardLogicController::OnCreate()
{
    Screen::Resized().Subscribe(this, [this] { UpdatePositionAllDeckArray(); });
}

void MinigameSolitaireCardLogicController::OnStart()
{
    AudioCtrl = MinigameSolitaireAudioController::Instance;
}

void MinigameSolitaireCardLogicController::OnDisable()
{
    HintManagerComponent->ResetHint();
}

MinigameSolitaireCardLogicController::Card MinigameSolitaireCardLogicController::CardOf(int cardNumber) const
{
    return *std::ranges::find_if(CardsArray, [cardNumber](const Card& card) { return card->CardNumber == cardNumber; });
}

solitaire::Table MinigameSolitaireCardLogicController::State() const
{
    solitaire::Table table;
    std::ranges::transform(AllDeckArray, table.decks.begin(), [](const Deck& deck) { return deck->State(); });
    return table;
}

// A game begins.

void MinigameSolitaireCardLogicController::DealCards(bool bReplay, Callback<> onComplete)
{
    EndLastGame();
    GameManagerComponent->RestoreInitialState();
    if (!bReplay)
        GenerateRandomCardNums();
    ArrangeCards(solitaire::Table::Deal(CardNumberArray));

    GameManagerComponent->InputLock().Hold(this, "deal");
    StartDealCardsSequence([this, onComplete = std::move(onComplete)]
    {
        // Not before: what is offered would tell of cards that are still face down.
        HintManagerComponent->UpdateAvailableForDragCards();
        GameManagerComponent->InputLock().Release(this, "deal");
        SafeInvoke(onComplete);
    });
}

// Whatever still runs would go on with the new cards.
void MinigameSolitaireCardLogicController::EndLastGame()
{
    AutoCompleteComponent->StopAutoComplete();
    HintManagerComponent->ResetHint();
    HintManagerComponent->ResetNoHintWasteCards();
    for (const Card& card : CardsArray)
        card->CancelDrag();
    FinishAnimations();
}

void MinigameSolitaireCardLogicController::GenerateRandomCardNums()
{
    std::vector<int> numbers(solitaire::CardCount);
    std::iota(numbers.begin(), numbers.end(), 0);
    CommonUtil::ShuffleList(numbers);
    std::ranges::copy(numbers, CardNumberArray.begin());
}

void MinigameSolitaireCardLogicController::ArrangeCards(const solitaire::Table& table)
{
    for (const Deck& deck : AllDeckArray)
        deck->RestoreInitialState();

    auto next = CardsArray.begin();
    for (const Deck& deck : AllDeckArray)
    {
        const bool isFoundation = solitaire::IsAceDeck(deck->DeckNum); // its cards may come back
        for (const solitaire::Card& card : table.decks[deck->DeckNum])
        {
            (*next)->InitWithNumber(card.number);
            deck->PushCardArray({*next++}, isFoundation, card.isFaceUp ? 1 : 0);
        }
        deck->UpdateDraggableStatus();
        deck->UpdateCardsPosition();
    }
    SetPackDeckBg();
}

// The player's finger.

void MinigameSolitaireCardLogicController::OnClickPack()
{
    if (!IsTableFree())
        return;
    LandFlyingCards();
    if (PackDeck()->HasCards())
        return MoveControllerComponent->ExecuteDrawCardMove();
    if (WasteDeck()->HasCards())
        return MoveControllerComponent->ExecuteResetPackMove();
    AudioCtrl->Play(AudioType::Error);
}

void MinigameSolitaireCardLogicController::OnClickCard(Card card, Vector2 place)
{
    // A double tap means one card, not also the one that lay below. The next one down a column is a strip away.
    constexpr double longestDoubleTap = 0.25;
    constexpr float longestWay = 0.7f * TableMeasures::OpenedSpace;
    const bool isSecondHalf =
        Time::Now() - _lastClickAt < longestDoubleTap && Distance(place, _lastClickPlace) < longestWay;
    if (!IsTableFree() || isSecondHalf)
        return;
    _lastClickAt = Time::Now();
    _lastClickPlace = place;
    LandFlyingCards();
    HintManagerComponent->HintAndSetByClick(card);
}

bool MinigameSolitaireCardLogicController::IsTableFree() const
{
    return !GameManagerComponent->InputLock().IsLockedExceptFor(MinigameSolitaireCardController::Flight);
}

void MinigameSolitaireCardLogicController::LandFlyingCards()
{
    if (!IsTableFree() || !GameManagerComponent->InputLock().IsLocked())
        return;
    for (const Card& card : CardsArray)
        card->StopCardMoveSequence();
}

void MinigameSolitaireCardLogicController::OnDragEnd(Card card)
{
    const Deck target = GameManagerComponent->InputLock().IsLocked() ? nullptr : FindDeckFor(card);
    if (target && MoveControllerComponent->ExecutePlaceCardMove(card, target, false))
        return;
    ReturnCard(card);
    AudioCtrl->Play(AudioType::Error);
}

// The first that it touches and that takes it, foundations before columns. None takes a card that was brought back.
MinigameSolitaireCardLogicController::Deck MinigameSolitaireCardLogicController::FindDeckFor(Card card) const
{
    if (Distance(card->Object().Position(), card->Deck->GetCardPosition(card)) < TableMeasures::HomeRadius)
        return nullptr;
    const auto takesIt = [card](const Deck& deck) { return deck->OverlapWithCard(card) && deck->AcceptCard(card); };
    const auto found = std::ranges::find_if(AllDeckArray, takesIt);
    return found == AllDeckArray.end() ? nullptr : *found;
}

void MinigameSolitaireCardLogicController::ReturnCard(Card card)
{
    card->StartRunMoveTween(card->Deck->GetCardPosition(card), 0.166f, Ease::OutQuad);
}

// Stock and waste.

void MinigameSolitaireCardLogicController::MoveCardsFromPackToWaste(int cardCount)
{
    for (int i = std::min(cardCount, PackDeck()->CardsCount()); i > 0; --i)
    {
        const Card card = PackDeck()->Pop();
        WasteDeck()->PushCard(card);
        card->RestoreFrontView();
        card->Object().SetAsLastSibling();
    }
    WasteDeck()->UpdateDraggableStatus();
    OrganizeWasteDeck();
    AudioCtrl->Play(AudioType::MoveToWaste);
}

void MinigameSolitaireCardLogicController::MoveCardsFromWasteToPack(int cardCount)
{
    for (int i = std::min(cardCount, WasteDeck()->CardsCount()); i > 0; --i)
    {
        const Card card = WasteDeck()->Pop();
        PackDeck()->PushCardArray({card}, false, 0);
        card->RestoreBackView();
        card->Object().SetAsLastSibling();
        card->StartCardMoveTween(PackDeck()->Object().Position(), DrawDuration, Ease::OutQuad);
        card->LetTouchesThrough();
    }
    WasteDeck()->UpdateDraggableStatus();
    OrganizeWasteDeck();
    AudioCtrl->Play(AudioType::MoveToPack);
}

void MinigameSolitaireCardLogicController::OrganizeWasteDeck()
{
    for (const Card& card : WasteDeck()->CardsArray)
    {
        const Vector3 position = WasteDeck()->GetCardPosition(card);
        if (card->IsCardMoveTweenActive() || Distance(card->Object().Position(), position) > 0.01f)
            card->StartCardMoveTween(position, DrawDuration, Ease::OutQuad);
    }
}

// An empty place offers to turn the waste over as long as a tap would do something.
void MinigameSolitaireCardLogicController::SetPackDeckBg()
{
    const bool isUseful = PackDeck()->HasCards() || WasteDeck()->HasCards();
    PackDeck()->SetBackgroundImg(isUseful ? "pack_deck_rotate" : "pack_deck_none");
    for (std::size_t i = 0; i < _packThickness.size(); ++i)
        _packThickness[i]->Object().SetActive(PackDeck()->CardsCount() > static_cast<int>(i));
}

// After every move.

void MinigameSolitaireCardLogicController::ActionAfterEachStep()
{
    SetPackDeckBg();
    GameManagerComponent->CardMove();
    HintManagerComponent->UpdateAvailableForDragCards();
    CheckWinGame();
}

void MinigameSolitaireCardLogicController::CheckWinGame()
{
    if (State().IsWon())
        GameManagerComponent->HasWinGame();
}

bool MinigameSolitaireCardLogicController::IsAnyAnimationActive() const
{
    return _dealCardsSequence.IsRunning() || _shuffleSequence.IsRunning() ||
           std::ranges::any_of(CardsArray, [](const Card& card) { return card->IsCardMoveTweenActive(); });
}

void MinigameSolitaireCardLogicController::FinishAnimations()
{
    _dealCardsSequence.Complete();
    _shuffleSequence.Complete();
    for (const Card& card : CardsArray)
    {
        card->StopCardMoveSequence();
        card->StopCardFlipSequence();
        card->StopCardShakeSequence();
    }
}

void MinigameSolitaireCardLogicController::SetHandOrientation(HandOrientation handOrientation)
{
    MinigameSolitaireCardShirtController::Instance->IsLeftHanded = handOrientation == HandOrientation::LEFT;
    for (const auto& element : _handOrientationElements)
        element->SetOrientation(handOrientation);
    if (!WasteDeck()->IsThreeCardsShown())
        _oneCardWasteElement->SetOrientation(handOrientation);
    UpdatePositionAllDeckArray();
}

void MinigameSolitaireCardLogicController::UpdatePositionAllDeckArray()
{
    HintManagerComponent->ResetHint();
    FinishAnimations();
    for (const Deck& deck : AllDeckArray)
        deck->UpdateCardsPosition();
    // A card in the player's hand stays there.
    for (const Card& card : CardsArray)
        if (card->IsDragging())
            card->FollowFinger();
}
