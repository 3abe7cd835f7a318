#pragma once
#include "minigames/blockpuzzle/scene/BlockPuzzleProgress.h"
#include "minigames/frame/progress/BaseMinigameProgress.h"

struct ZivivarMinigameProgressSlotItem
{
    KivoGridPoint GridPoint;

    RECORD_FIELDS(GridPoint)
};

using ZivivarMinigameProgressPieceItem = BlockPuzzlePieceItem;

struct ZivivarMinigameProgress : BaseMinigameProgress
{
    int32_t MatchStreakCount = 0;
    int32_t OccuredAssistCount = 0;
    std::vector<ZivivarMinigameProgressSlotItem> SlotItemList;
    std::vector<ZivivarMinigameProgressPieceItem> PieceItemList;

    RECORD_FIELDS_AFTER(BaseMinigameProgress, MatchStreakCount, OccuredAssistCount, SlotItemList, PieceItemList)
};
