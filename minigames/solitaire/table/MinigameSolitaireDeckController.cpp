#include "minigames/solitaire/table/MinigameSolitaireDeckController.h"

#include <algorithm>
#include <cmath>
#include <ranges>

#include "backend/account/UserController.h"
#include "foundation/registry/ControllerManager.h"
#include "minigames/solitaire/table/MinigameSolitaireCardController.h"
#include "minigames/solitaire/table/MinigameSolitaireCardLogicController.h"
#include "minigames/solitaire/table/TableMeasures.h"

void MinigameSolitaireDeckController::OnCreate()
{
    _userController = ControllerManager::Instance->UserController;
}

// What lies here.

MinigameSolitaireDeckController::Card MinigameSolitaireDeckController::GetTopCard() const
{
    return HasCards() ? CardsArray.back() : nullptr;
}

MinigameSolitaireDeckController::Card MinigameSolitaireDeckController::GetPreviousFromCard(Card card) const
{
    const int index = IndexOf(card);
    return index > 0 ? CardsArray[index - 1] : nullptr;
}

std::vector<MinigameSolitaireDeckController::Card> MinigameSolitaireDeckController::GetCardsFromCard(Card card) const
{
    return {std::ranges::find(CardsArray, card), CardsArray.end()};
}

int MinigameSolitaireDeckController::IndexOf(Card card) const
{
    const auto found = std::ranges::find(CardsArray, card);
    return found == CardsArray.end() ? -1 : static_cast<int>(found - CardsArray.begin());
}

solitaire::Deck MinigameSolitaireDeckController::State() const
{
    solitaire::Deck state;
    for (const Card& card : CardsArray)
        state.push_back({card->CardNumber, card->IsFaceUp()});
    return state;
}

// Cards come and go.

void MinigameSolitaireDeckController::PushCard(Card card)
{
    PushCardArray({card}, true, 1);
}

void MinigameSolitaireDeckController::PushCardArray(const std::vector<Card>& cards, bool isDraggable, int cardStatus)
{
    for (const Card& card : cards)
    {
        card->Deck = this;
        card->IsDraggable = isDraggable;
        card->CardStatus = cardStatus;
        CardsArray.push_back(card);
    }
}

MinigameSolitaireDeckController::Card MinigameSolitaireDeckController::Pop()
{
    if (!HasCards())
        return nullptr;
    return PopFromCard(GetTopCard()).front();
}

std::vector<MinigameSolitaireDeckController::Card> MinigameSolitaireDeckController::PopFromCard(Card card)
{
    const auto cards = GetCardsFromCard(card);
    CardsArray.resize(CardsArray.size() - cards.size());
    for (const Card& popped : cards)
        popped->Deck = nullptr;
    return cards;
}

void MinigameSolitaireDeckController::Clear()
{
    for (const Card& card : CardsArray)
        card->Deck = nullptr;
    CardsArray.clear();
}

void MinigameSolitaireDeckController::RestoreInitialState()
{
    for (const Card& card : CardsArray)
        card->RestoreBackView();
    Clear();
}

// What may be played.

bool MinigameSolitaireDeckController::AcceptCard(Card card) const
{
    const solitaire::Deck cards = State();
    const bool isSingle = card->Deck && card->Deck->GetTopCard() == card;
    return solitaire::Accepts(Type, solitaire::TopOf(cards), card->CardNumber, isSingle);
}

// Generous: the two need to share only a strip. On a column its top card counts.
bool MinigameSolitaireDeckController::OverlapWithCard(Card card) const
{
    if (card->Deck.Get() == this)
        return false;
    const Vector3 dropped = card->Object().Position();
    const float x = Object().Position().x;
    const float y = HasCards() ? GetTopCard()->Object().Position().y : Object().Position().y;
    return std::abs(x - dropped.x) <= TableMeasures::CardWidth - 10 &&
           std::abs(y - dropped.y) <= TableMeasures::CardHeight;
}

// In a column, the cards that follow each other down to the top one.
void MinigameSolitaireDeckController::UpdateDraggableStatus()
{
    if (Type != DeckType::DECK_TYPE_BOTTOM && Type != DeckType::DECK_TYPE_WASTE)
        return;
    Card above;
    for (const Card& card : std::views::reverse(CardsArray))
    {
        const bool continues = above && Type == DeckType::DECK_TYPE_BOTTOM && above->IsDraggable && card->IsFaceUp() &&
                               card->Number() == above->Number() + 1;
        card->IsDraggable = !above || continues;
        above = card;
    }
}

// Where its cards lie.

Vector3 MinigameSolitaireDeckController::GetCardPosition(Card card) const
{
    return PositionAt(IndexOf(card), CardsCount());
}

Vector3 MinigameSolitaireDeckController::GetNewCardPosition() const
{
    return PositionAt(CardsCount(), CardsCount() + 1);
}

Vector3 MinigameSolitaireDeckController::PositionAt(int index, int count) const
{
    Vector3 position = Object().Position();
    if (Type == DeckType::DECK_TYPE_BOTTOM)
    {
        for (const Card& below : CardsArray | std::views::take(index))
            position.y -= TableMeasures::SpaceOf(below->IsFaceUp());
    }
    else if (Type == DeckType::DECK_TYPE_WASTE && IsThreeCardsShown())
    {
        const int step = index - std::max(count - 3, 0);
        const float space =
            _userController->GetIsLeftHandedModeActive() ? -TableMeasures::WasteSpace : TableMeasures::WasteSpace;
        position.x += space * static_cast<float>(std::max(step, 0));
    }
    return position;
}

bool MinigameSolitaireDeckController::IsThreeCardsShown() const
{
    return _userController->GetIsDealThreeCardsActive() || _userController->GetIsShowThreeWasteCardsActive();
}

void MinigameSolitaireDeckController::UpdateCardsPosition()
{
    for (const Card& card : CardsArray)
    {
        card->UpdateCardImg();
        card->Object().SetAsLastSibling();
        card->Object().SetPosition(GetCardPosition(card));
    }
}

void MinigameSolitaireDeckController::SetPositionFromCard(Card card, float x, float y)
{
    for (const Card& carried : GetCardsFromCard(card))
    {
        carried->Object().SetPosition({x, y});
        y -= TableMeasures::OpenedSpace;
    }
}

void MinigameSolitaireDeckController::SetCardsToTop(Card card)
{
    for (const Card& raised : GetCardsFromCard(card))
        raised->Object().SetAsLastSibling();
}

void MinigameSolitaireDeckController::SetLiftedFromCard(Card card, bool isLifted)
{
    for (const Card& lifted : GetCardsFromCard(card))
        lifted->SetLifted(isLifted);
}

void MinigameSolitaireDeckController::SetHighlighted(bool isHighlighted)
{
    if (HasCards())
        GetTopCard()->SetHighlighted(isHighlighted);
    else
        GlowImage->Object().SetActive(isHighlighted);
}

void MinigameSolitaireDeckController::SetBackgroundImg(const std::string& name)
{
    _backgroundImage->SetSprite(MinigameSolitaireConstants::PATH_TO_DECKS_IN_RESOURCES + name);
}

void MinigameSolitaireDeckController::OnClick(const PointerEvent&)
{
    if (Type == DeckType::DECK_TYPE_PACK)
        CardLogicComponent->OnClickPack();
}
