#pragma once
#include <optional>
#include <vector>

#include "minigames/frame/progress/BaseMinigameProgress.h"
#include "minigames/solitaire/progress/MinigameSolitaireMoveItem.h"
#include "minigames/solitaire/rules/Table.h"

struct SolitairePosition
{
    float x = 0;
    float y = 0;
    float z = 0;

    RECORD_FIELDS(x, y, z)
};

struct MinigameSolitaireCardRecordItem
{
    int32_t CardType = 0;
    int32_t CardNumber = 0;
    int32_t Number = 0;
    int32_t CardStatus = 0; // 1: face up
    int32_t CardColor = 0;
    bool IsDraggable = false;
    int32_t IndexZ = 0;
    int32_t SiblingIndex = 0;
    int32_t DeckNum = 0;
    SolitairePosition Position;

    RECORD_FIELDS(CardType, CardNumber, Number, CardStatus, CardColor, IsDraggable, IndexZ, SiblingIndex, DeckNum,
                  Position)
};

struct MinigameSolitaireDeckRecordItem
{
    std::vector<MinigameSolitaireCardRecordItem> CardsRecord; // from the bottom up
    int32_t DeckNum = 0;

    RECORD_FIELDS(CardsRecord, DeckNum)
};

struct MinigameSolitaireGameStateItem
{
    std::vector<MinigameSolitaireDeckRecordItem> DecksRecord;

    RECORD_FIELDS(DecksRecord)
};

// An interrupted game.
struct SolitaireMinigameProgress : BaseMinigameProgress
{
    DeckRule Rule{};
    int32_t Steps = 0;
    int32_t Time = 0;
    std::vector<int32_t> CardsNums; // the order of its deal
    MinigameSolitaireGameStateItem State;
    std::vector<MinigameSolitaireMoveItem> ExecutedMoves; // the last one first

    // What lies where; empty unless every pile and every card is there once. Of a card only its number and
    // its face count, so that nothing can contradict itself.
    std::optional<solitaire::Table> ReadTable() const;
    std::optional<solitaire::DealOrder> ReadDealOrder() const;

    RECORD_FIELDS_AFTER(BaseMinigameProgress, Rule, Steps, Time, CardsNums, State, ExecutedMoves)
};
