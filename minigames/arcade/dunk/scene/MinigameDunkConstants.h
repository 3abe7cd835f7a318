#pragma once

// What a dunk is worth. One that counts for two hoops brings twice as much.
struct MinigameDunkConstants
{
    static constexpr int TOKEN_GOLD_INCREASE_AMOUNT = 1;
    static constexpr int TOKEN_SCORE_INCREASE_AMOUNT = 10;
};
