#include "minigames/solitaire/hints/MinigameSolitaireHintController.h"

#include <algorithm>

#include "engine/tween/TweenTargets.h"
#include "foundation/device/InputLock.h"
#include "minigames/solitaire/hints/MinigameSolitaireAutoCompleteController.h"
#include "minigames/solitaire/sound/MinigameSolitaireAudioController.h"
#include "minigames/solitaire/table/MinigameSolitaireCardController.h"
#include "minigames/solitaire/table/MinigameSolitaireDeckController.h"
#include "minigames/solitaire/table/TableMeasures.h"

using AudioType = MinigameSolitaireAudioController::AudioType;

// What can be played.

void MinigameSolitaireHintController::UpdateAvailableForAutoCompleteCards()
{
    _moves = solitaire::FindMoves(_cardLogicComponent->State());
    if (IsHasHint())
        return ResetNoHintWasteCards();
    if (!_moves.isWasteStuck)
        return;
    const int card = _cardLogicComponent->WasteDeck()->GetTopCard()->CardNumber;
    if (std::ranges::count(_noHintWasteCards, card) == 0)
        _noHintWasteCards.push_back(card);
}

void MinigameSolitaireHintController::UpdateAvailableForDragCards()
{
    UpdateAvailableForAutoCompleteCards();
    if (_autoCompleteComponent->IsAutoCompleteActive())
        return;
    if (AutoCompleteHints().empty())
        _autoCompleteComponent->DeactivateAutoCompleteAvailability();
    else
        _autoCompleteComponent->ActivateAutoCompleteAvailability();
}

// A tap on a card.

void MinigameSolitaireHintController::HintAndSetByClick(Card card)
{
    if (!card->IsFaceUp())
        return;
    const auto move = std::ranges::find(_moves.all, card->CardNumber, &solitaire::PossibleMove::card);
    if (move != _moves.all.end())
    {
        const Deck target = _cardLogicComponent->AllDeckArray[move->target];
        _cardLogicComponent->MoveControllerComponent->ExecutePlaceCardMove(card, target, false);
        return;
    }
    card->StartCardShakeSequence();
    MinigameSolitaireAudioController::Instance->Play(AudioType::Error);
}

// The hint button.

void MinigameSolitaireHintController::HintButtonAction()
{
    // Right after a move too, while its card still flies.
    if (_minigameSolitaireSceneController->InputLock().IsLockedExceptFor(MinigameSolitaireCardController::Flight))
        return;
    _minigameSolitaireSceneController->StopHighlightHintButtonSequence();
    if (UpdateShuffleButtonStatus())
        return;

    MinigameSolitaireAudioController::Instance->Play(AudioType::Hint);
    if (IsHasHint())
        ShowHint(_moves.hints.front());
    else if (_cardLogicComponent->PackDeck()->HasCards())
        StartPackDeckHintMoveSequence();
    else
        StartPackDeckHintGlowSequence();
}

bool MinigameSolitaireHintController::UpdateShuffleButtonStatus()
{
    if (IsHasHint() || !IsWholeStockWithoutHint())
        return false;
    _minigameSolitaireSceneController->StartShowNoHintAvailableText();
    _shuffleButton->Object().SetActive(true);
    return true;
}

bool MinigameSolitaireHintController::IsWholeStockWithoutHint() const
{
    const int seen =
        static_cast<int>(_noHintWasteCards.size()) * DrawnCardsOf(_minigameSolitaireSceneController->DeckRule());
    return seen >= _cardLogicComponent->WasteDeck()->CardsCount() + _cardLogicComponent->PackDeck()->CardsCount();
}

// Shows a move, and the one that follows it, and takes the cards back.
void MinigameSolitaireHintController::ShowHint(const solitaire::Hint& hint)
{
    const auto& decks = _cardLogicComponent->AllDeckArray;
    const Card first = _cardLogicComponent->CardOf(hint.card);
    const ShownMove shown{first, first->Deck->GetCardPosition(first), decks[hint.target]->GetNewCardPosition()};
    _shownMoves = {shown};
    if (hint.followUp)
    {
        // It goes where the first card was, or onto that card and what lies on it.
        const Card second = _cardLogicComponent->CardOf(hint.followUp->card);
        Vector3 place = hint.followUp->target == hint.source ? shown.from : shown.to;
        if (hint.followUp->target == hint.target && solitaire::IsBottomDeck(hint.target))
            place.y -= static_cast<float>(first->Deck->GetCardsFromCard(first).size()) * TableMeasures::OpenedSpace;
        _shownMoves.push_back({second, second->Deck->GetCardPosition(second), place});
    }
    _shownGoal = decks[hint.target];
    _shownGoal->SetHighlighted(true);
    _minigameSolitaireSceneController->InputLock().Hold(this);
    _hintCoroutine = StartRoutine(HintTranslate());
}

Routine MinigameSolitaireHintController::HintTranslate()
{
    for (std::size_t i = 0; i < _shownMoves.size(); ++i)
    {
        Fly(_shownMoves[i], _shownMoves[i].to, 0.83f, Ease::OutQuad);
        co_await EndOf(_shownMoves[i].card->GetCardMoveTween().Handle());
    }
    co_await Seconds(0.083f);
    for (std::size_t i = _shownMoves.size(); i > 0; --i)
    {
        Fly(_shownMoves[i - 1], _shownMoves[i - 1].from, 0.3f, Ease::InQuad);
        co_await EndOf(_shownMoves[i - 1].card->GetCardMoveTween().Handle());
    }
    FinishHint();
}

void MinigameSolitaireHintController::Fly(const ShownMove& move, Vector3 place, float duration, Ease ease)
{
    move.card->Deck->SetCardsToTop(move.card);
    move.card->Deck->SetLiftedFromCard(move.card, true);
    SetHighlighted(move.card, true);
    move.card->StartRunMoveTween(place, duration, ease);
}

void MinigameSolitaireHintController::FinishHint()
{
    for (const ShownMove& move : _shownMoves)
    {
        move.card->Deck->SetLiftedFromCard(move.card, false);
        SetHighlighted(move.card, false);
    }
    _shownMoves.clear();
    _shownGoal->SetHighlighted(false);
    _minigameSolitaireSceneController->InputLock().Release(this);
}

void MinigameSolitaireHintController::ResetHint()
{
    StopPackDeckHintSequences();
    if (_shownMoves.empty())
        return;
    _hintCoroutine.Stop();
    for (const ShownMove& move : _shownMoves)
    {
        move.card->StopCardMoveSequence();
        move.card->Deck->SetPositionFromCard(move.card, move.from.x, move.from.y);
    }
    FinishHint();
}

void MinigameSolitaireHintController::SetHighlighted(Card card, bool isHighlighted)
{
    const auto run = card->Deck->GetCardsFromCard(card);
    run.back()->SetHighlighted(isHighlighted, static_cast<int>(run.size()) - 1);
}

// When only the stock can help.

void MinigameSolitaireHintController::StartPackDeckHintMoveSequence()
{
    const Card card = _cardLogicComponent->PackDeck()->GetTopCard();
    if (card->IsCardMoveTweenActive())
        return;
    const Vector3 home = _cardLogicComponent->PackDeck()->Object().Position();
    const float towardsWaste = _cardLogicComponent->WasteDeck()->Object().Position().x < home.x ? -1 : 1;
    _cardLogicComponent->PackDeck()->SetCardsToTop(card);
    card->StartCardMoveTween(
        Sequence()
            .Append(MoveTo(card, home + Vector3(25 * towardsWaste, 0), 0.166f).SetEase(Ease::OutSine))
            .Append(MoveTo(card, home + Vector3(35 * towardsWaste, 0), 0.666f).SetEase(Ease::OutSine))
            .Append(MoveTo(card, home, 0.183f).SetEase(Ease::InSine)));
}

void MinigameSolitaireHintController::StartPackDeckHintGlowSequence()
{
    if (_packDeckHintGlowSequence.IsRunning())
        return;
    const Ref<Image> glow = _cardLogicComponent->PackDeck()->GlowImage;
    glow->Object().SetActive(true);
    glow->SetAlpha(0);
    const auto fade = [glow](float alpha) { return FadeTo(glow, alpha, 0.166f).SetEase(Ease::Linear); };
    _packDeckHintGlowSequence = Sequence();
    _packDeckHintGlowSequence.Append(fade(1)).Append(fade(0)).Append(fade(1)).AppendInterval(2.5f).Append(fade(0));
    _packDeckHintGlowSequence.OnComplete([glow] { glow->Object().SetActive(false); }).Start(this);
}
