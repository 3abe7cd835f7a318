#pragma once
#include <vector>

#include "engine/ui/Image.h"
#include "minigames/solitaire/rules/Table.h"

class MinigameSolitaireCardController;
class MinigameSolitaireCardLogicController;
class UserController;

// A pile: the cards on it from the bottom up, where each of them lies, and what it accepts.
class MinigameSolitaireDeckController : public Component, public ClickHandler
{
public:
    using Card = Ref<MinigameSolitaireCardController>;

    // Set by the table's template.
    Ref<MinigameSolitaireCardLogicController> CardLogicComponent;
    Ref<Image> _backgroundImage;
    Ref<Image> GlowImage;
    int DeckNum = 0;
    DeckType Type = DeckType::DECK_TYPE_BOTTOM;

    std::vector<Card> CardsArray;
    bool HasCards() const { return !CardsArray.empty(); }
    int CardsCount() const { return static_cast<int>(CardsArray.size()); }
    Card GetTopCard() const; // empty without cards
    Card GetPreviousFromCard(Card card) const; // the one below; empty for the lowest
    std::vector<Card> GetCardsFromCard(Card card) const; // with all that lie on it
    solitaire::Deck State() const;

    void PushCard(Card card); // face up
    void PushCardArray(const std::vector<Card>& cards, bool isDraggable, int cardStatus);
    Card Pop();
    std::vector<Card> PopFromCard(Card card);
    void Clear();
    void RestoreInitialState(); // empty, its cards face down

    bool AcceptCard(Card card) const;
    bool OverlapWithCard(Card card) const;
    void UpdateDraggableStatus();

    // Where its cards lie.
    Vector3 GetCardPosition(Card card) const;
    Vector3 GetNewCardPosition() const; // of the next one
    void UpdateCardsPosition();
    bool IsThreeCardsShown() const;     // on the waste
    void SetPositionFromCard(Card card, float x, float y); // carries what lies on the card
    void SetCardsToTop(Card card);                         // draws it, and what lies on it, in front of all others
    void SetLiftedFromCard(Card card, bool isLifted);
    void SetHighlighted(bool isHighlighted); // its top card, or its empty place

    void SetBackgroundImg(const std::string& name);
    void OnClick(const PointerEvent& pointer) override;
    bool IsPlayedWith() const override { return true; }

protected:
    void OnCreate() override;

private:
    int IndexOf(Card card) const; // -1: not here
    Vector3 PositionAt(int index, int count) const;

    Ref<UserController> _userController;
};
