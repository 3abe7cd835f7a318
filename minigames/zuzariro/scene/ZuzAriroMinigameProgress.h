/*
 * Plain records that hold a swap game between sessions: the round, the moves left, the targets and
 * the pieces with their grid places. Everything is held by value, so a copy of the outer record is
 * a complete, independent state.
 */
#pragma once
#include "minigames/frame/progress/BaseMinigameProgress.h"
#include "minigames/zuzariro/rules/Pieces.h"

struct ZuzAriroMinigameProgressTargetItem
{
    MinigameSwapPieceTypes TargetPieceType{};
    int32_t TargetPieceCount = 0;

    RECORD_FIELDS(TargetPieceType, TargetPieceCount)
};

struct ZuzAriroMinigameProgressGridPoint
{
    int32_t X = 0; // column
    int32_t Y = 0; // row

    RECORD_FIELDS(X, Y)
};

struct ZuzAriroMinigameProgressPieceItem
{
    MinigameSwapPieceTypes PieceType{};
    ZuzAriroMinigameProgressGridPoint GridPoint;

    RECORD_FIELDS(PieceType, GridPoint)
};

struct ZuzAriroMinigameProgress : BaseMinigameProgress
{
    int32_t Round = 0;
    int32_t RemainingMovesCount = 0;
    std::vector<ZuzAriroMinigameProgressTargetItem> TargetItemList;
    std::vector<ZuzAriroMinigameProgressPieceItem> PieceItemList;

    // Names the base record too, so that its fields stay part of this one.
    RECORD_FIELDS_AFTER(BaseMinigameProgress, Round, RemainingMovesCount, TargetItemList, PieceItemList)
};
