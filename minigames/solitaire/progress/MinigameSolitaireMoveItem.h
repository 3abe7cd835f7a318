#pragma once
#include <vector>

#include "engine/data/Record.h"
#include "minigames/solitaire/rules/Cards.h"
#include "minigames/solitaire/rules/DeckRule.h"
#include "minigames/solitaire/rules/MinigameSolitaireMoveTypes.h"

// A card in the list of moves.
struct MinigameSolitaireCardIdentityItem
{
    int32_t CardType = 0; // suit
    int32_t Number = 0;   // rank; 0: no card

    static MinigameSolitaireCardIdentityItem Of(int card) { return {solitaire::SuitOf(card), solitaire::RankOf(card)}; }

    RECORD_FIELDS(CardType, Number)
};

// A move that can be undone. Each kind fills its own fields.
struct MinigameSolitaireMoveItem
{
    ::DeckRule DeckRule{};
    MinigameSolitaireMoveTypes MoveType{};
    MinigameSolitaireCardIdentityItem PlaceCardIdentityItem;
    int32_t PlaceCardSourceDeckNumber = 0;
    int32_t PlaceCardTargetDeckNumber = 0;
    int32_t PlaceCardSourceDeckPrevCardInitialStatus = 0;
    std::vector<MinigameSolitaireCardIdentityItem> BeforeShuffleCardIdentityItemsList;
    std::vector<MinigameSolitaireCardIdentityItem> AfterShuffleCardIdentityItemsList;
    int32_t DrawnCardCount = 0; // 0, in games that were saved without it: as many as the rule says

    RECORD_FIELDS(DeckRule, MoveType, PlaceCardIdentityItem, PlaceCardSourceDeckNumber, PlaceCardTargetDeckNumber,
                  PlaceCardSourceDeckPrevCardInitialStatus, BeforeShuffleCardIdentityItemsList,
                  AfterShuffleCardIdentityItemsList, DrawnCardCount)
};
