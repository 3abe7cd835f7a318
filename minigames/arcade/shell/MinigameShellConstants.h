#pragma once

struct MinigameShellConstants
{
    // For finding the pet.
    static constexpr int TOKEN_GOLD_INCREASE_AMOUNT = 1;
    static constexpr int TOKEN_SCORE_INCREASE_AMOUNT = 1;

    static constexpr float TOKEN_FINISH_GAME_DELAY_TIME_SECONDS = 1; // before all cups are lifted
    static constexpr float TOKEN_LEVEL_FAIL_POPUP_DELAY_TIME_SECONDS = 1.35f;
};
