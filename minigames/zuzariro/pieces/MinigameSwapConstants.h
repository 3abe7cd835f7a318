#pragma once

// What lies in front of what on the board, from the back.
struct MinigameSwapConstants
{
    static constexpr int BoardOrder = 0; // its frame, and the cells right before it
    static constexpr int GlowOrder = 20;
    static constexpr int TOKEN_PIECE_SPRITE_ORDER = 100; // of two that are swapped, one lies higher
    static constexpr int BlackOverlayOrder = 150;
    static constexpr int TOKEN_POWERUP_LIGHTBALL_ACTIVATED_SPRITE_ORDER = 200;
    static constexpr int RocketLineOrder = 300;
    static constexpr int TOKEN_PIECE_COLLECT_ITEM_SPRITE_ORDER = 400; // of the first on its way; each next one lies higher
    static constexpr int TOKEN_SPECIAL_SWAP_BOMB_ROCKET_SPRITE_ORDER = 820; // of all pairs
    static constexpr int EffectOrder = 900;
    static constexpr int TOKEN_POWERUP_ROCKET_ACTIVATED_SPRITE_ORDER = 1000;
    static constexpr int TOKEN_POWERUP_PROPELLER_ACTIVATED_SPRITE_ORDER = 1200;
};
