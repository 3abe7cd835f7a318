#pragma once

// The measures of the flight, in units of the course. Fifteen units of a canvas are one of them.
struct MinigameFlapConstants
{
    static constexpr float UnitsOfCanvas = 15;

    static constexpr int TOKEN_SCORE_INCREASE_AMOUNT = 1;
    static constexpr int TOKEN_CRYSTAL_INCREASE_AMOUNT = 1;
    static constexpr float TOKEN_LEVEL_FAIL_POPUP_DELAY_TIME_SECONDS = 1;

    // The pet. Speeds are units a second.
    static constexpr float TOKEN_PET_GRAVITY_SCALE = 24;
    static constexpr float TOKEN_PET_HORIZONTAL_SPEED = 28.6f;
    static constexpr float TOKEN_PET_JUMP_SPEED = 71;
    static constexpr float TOKEN_PET_MIN_Y_SPEED = -108;
    static constexpr float TOKEN_PET_ROTATION_SPEED = 2.5f; // of the whole tilt, in a second
    static constexpr float TOKEN_PET_ROTATION_LOWER_LIMIT = -25; // degrees
    static constexpr float TOKEN_PET_ROTATION_UPPER_LIMIT = -5;
    static constexpr float TOKEN_PET_ROTATION_DIRECTION_CHANGER_VERTICAL_SPEED = -41.723f; // below it the pet dives

    // Pipe sets. The distance of two pipes is that of their pivots, which lie inside them.
    static constexpr float TOKEN_PIPE_HORIZONTAL_DISTANCE = 38.14f;
    static constexpr float TOKEN_PIPE_VERTICAL_DISTANCE = 72.9f;
    static constexpr float TOKEN_PIPE_VERTICAL_DISTANCE_POWERUP = 80;
    static constexpr float TOKEN_FIRST_PIPE_SPAWN_POSITION_MIN_X_PET_OFFSET = 100;
    static constexpr float TOKEN_FIRST_PIPE_SPAWN_POSITION_MAX_X_PET_OFFSET = 110;
    static constexpr float TOKEN_MIN_PIPE_SPAWN_POSITION_Y_GROUND_OFFSET = 21.575f;
    static constexpr float TOKEN_MAX_PIPE_SPAWN_POSITION_Y_TOP_SCREEN_OFFSET = 32.375f;
    static constexpr float TOKEN_MAX_Y_DISTANCE_TO_LAST_SPAWN_POSITION_Y = 29;

    // Crystal runs.
    static constexpr int TOKEN_BONUS_LEVEL_PIPE_INTERVAL = 5;
    static constexpr int TOKEN_BONUS_LEVEL_CRYSTAL_COUNT = 6;
    static constexpr float TOKEN_BONUS_LEVEL_CRYSTAL_START_PIPE_X_OFFSET = 24.57f;
    static constexpr float TOKEN_BONUS_LEVEL_CRYSTAL_HORIZONTAL_DISTANCE = 24.57f;
    static constexpr float TOKEN_BONUS_LEVEL_CRYSTAL_END_PIPE_X_OFFSET = 24.57f;
    static constexpr float TOKEN_BONUS_LEVEL_CRYSTAL_MIN_Y_GROUND_OFFSET = 21.575f;
    static constexpr float TOKEN_BONUS_LEVEL_CRYSTAL_MAX_Y_TOP_SCREEN_OFFSET = 32.375f;
};

// What the pet meets.
struct FlapLayers
{
    static constexpr int Pet = 20;
    static constexpr int DeadPet = 21; // falls past the pipes
    static constexpr int Ground = 22;
};

struct FlapTags
{
    static constexpr const char* Killer = "FlapKiller";
    static constexpr const char* ScoreTrigger = "ScoreTrigger";
    static constexpr const char* Crystal = "Coin";
};

// What lies in front of what, from the back.
struct FlapOrders
{
    static constexpr int Landscape = -20;
    static constexpr int Pipes = 0;
    static constexpr int Crystals = 10;
    static constexpr int Ground = 20;
    static constexpr int Pet = 30;
};
