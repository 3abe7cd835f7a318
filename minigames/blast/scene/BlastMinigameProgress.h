/*
 * Holds what a saved game of this kind adds to the base record: combo, assist values, filled cells
 * and the pieces on offer.
 */
#pragma once
#include "minigames/blockpuzzle/scene/BlockPuzzleProgress.h"
#include "minigames/frame/progress/BaseMinigameProgress.h"

using BlastMinigameProgressSlotItem = BlockPuzzleSlotItem;
using BlastMinigameProgressPieceItem = BlockPuzzlePieceItem;

struct BlastMinigameProgress : BaseMinigameProgress
{
    int32_t MatchComboCount = 0;
    int32_t AssistProgressScore = 0;
    float AssistChance = 0;
    std::vector<BlastMinigameProgressSlotItem> SlotItemList;
    std::vector<BlastMinigameProgressPieceItem> PieceItemList;

    /* Names each field above again, so keep the two lists in step. */
    RECORD_FIELDS_AFTER(BaseMinigameProgress, MatchComboCount, AssistProgressScore, AssistChance, SlotItemList, PieceItemList)
};
