#pragma once

struct MinigameJumpConstants
{
    static constexpr int TOKEN_GOLD_INCREASE_AMOUNT = 1;             // for a coin
    static constexpr float TOKEN_SCORE_INCREASE_MULTIPLIER = 17.5f; // for a unit of height
    static constexpr float TOKEN_PET_MOVEMENT_HORIZONTAL_SPEED = 100; // at full tilt
    static constexpr float TOKEN_PET_MOVEMENT_HORIZONTAL_ACCELERATION = 10;
    static constexpr float TOKEN_LEVEL_FAIL_POPUP_DELAY_TIME_SECONDS = 0;
};
