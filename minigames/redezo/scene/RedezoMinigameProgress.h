#pragma once
#include "minigames/blockpuzzle/scene/BlockPuzzleProgress.h"
#include "minigames/frame/progress/BaseMinigameProgress.h"

using RedezoMinigameProgressSlotItem = BlockPuzzleSlotItem;
using RedezoMinigameProgressPieceItem = BlockPuzzlePieceItem;

struct RedezoMinigameProgress : BaseMinigameProgress
{
    int32_t MatchStreakCount = 0;
    std::vector<RedezoMinigameProgressSlotItem> SlotItemList;
    std::vector<RedezoMinigameProgressPieceItem> PieceItemList;

    RECORD_FIELDS_AFTER(BaseMinigameProgress, MatchStreakCount, SlotItemList, PieceItemList)
};
