#pragma once

struct MinigameMemoryConstants
{
    // For a pair.
    static constexpr int TOKEN_SCORE_INCREASE_AMOUNT = 20;
    static constexpr int TOKEN_GOLD_INCREASE_AMOUNT = 1;

    static constexpr float TOKEN_LEVEL_FAIL_POPUP_DELAY_TIME_SECONDS = 0.5f;
};
