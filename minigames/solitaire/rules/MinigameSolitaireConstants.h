#pragma once

// Numbers and names of the game.
class MinigameSolitaireConstants
{
public:
    static constexpr int CARD_NUMS_OF_SUIT = 13;
    static constexpr int KLONDIKE_CARD_NUMS = 52;

    static constexpr int SCORE_OPEN_CARD = 5;
    static constexpr int SCORE_MOVE_TO_ACE = 10;
    static constexpr int SCORE_MOVE_FROM_WASTE_TO_BOTTOM = 5;
    static constexpr int SCORE_UNDO_DECREASE = -2;
    static constexpr int SCORE_OVER_TEN_SECONDS_DECREASE = -2;

    static constexpr const char* PATH_TO_CARD_FRONTS_IN_RESOURCES = "MinigameSolitaire/Cards/";
    static constexpr const char* PATH_TO_CARD_BACKS_IN_RESOURCES = "MinigameSolitaire/Cards/Backs/";
    static constexpr const char* PATH_TO_DECKS_IN_RESOURCES = "MinigameSolitaire/Decks/";
    static constexpr const char* SPADE_TEXTURE_NAME = "spade";
    static constexpr const char* HEART_TEXTURE_NAME = "heart";
    static constexpr const char* CLUB_TEXTURE_NAME = "club";
    static constexpr const char* DIAMOND_TEXTURE_NAME = "diamond";
};
