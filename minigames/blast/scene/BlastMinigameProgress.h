#pragma once
#include "minigames/blockpuzzle/rules/BlockPieceTypes.h"
#include "minigames/frame/progress/BaseMinigameProgress.h"
#include "plugins/kivo/grid/KivoGridPoint.h"

struct BlastMinigameProgressSlotItem
{
    std::string SlotSpriteName;
    KivoGridPoint GridPoint;

    RECORD_FIELDS(SlotSpriteName, GridPoint)
};

struct BlastMinigameProgressPieceItem
{
    BlockPieceTypes PieceType{};
    int32_t PieceOrder = 0; // from the left

    RECORD_FIELDS(PieceType, PieceOrder)
};

struct BlastMinigameProgress : BaseMinigameProgress
{
    int32_t MatchComboCount = 0;
    int32_t AssistProgressScore = 0;
    float AssistChance = 0;
    std::vector<BlastMinigameProgressSlotItem> SlotItemList;
    std::vector<BlastMinigameProgressPieceItem> PieceItemList;

    RECORD_FIELDS_AFTER(BaseMinigameProgress, MatchComboCount, AssistProgressScore, AssistChance, SlotItemList, PieceItemList)
};
