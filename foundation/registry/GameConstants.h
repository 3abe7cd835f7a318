#pragma once

// Names that several parts of the game share.
class GameConstants
{
public:
    static constexpr const char* TOKEN_SCENE_NAME_EMPTY = "EmptyScene";
    static constexpr const char* TOKEN_SCENE_NAME_STARTER = "StarterScene";
    static constexpr const char* TOKEN_SCENE_NAME_GAME_LOADER = "GameLoaderScene";
    static constexpr const char* TOKEN_SCENE_NAME_MENU = "MenuScene";
    static constexpr const char* TOKEN_SCENE_NAME_LOBBY = "LobbyScene";
    static constexpr const char* TOKEN_SCENE_NAME_PET_GENERATOR_TEST_SCENE = "PetGeneratorTestScene";
    static constexpr const char* TOKEN_SCENE_NAME_MINIGAME_JUMP = "MinigameJumpScene";
    static constexpr const char* TOKEN_SCENE_NAME_MINIGAME_FLAP = "MinigameFlapScene";
    static constexpr const char* TOKEN_SCENE_NAME_MINIGAME_ZAZUZOZ = "MinigameZazuzozScene";
    static constexpr const char* TOKEN_SCENE_NAME_MINIGAME_BLAST = "MinigameBlastScene";
    static constexpr const char* TOKEN_SCENE_NAME_MINIGAME_REDEZO = "MinigameRedezoScene";
    static constexpr const char* TOKEN_SCENE_NAME_MINIGAME_SOLITAIRE = "MinigameSolitaireScene";
    static constexpr const char* TOKEN_SCENE_NAME_MINIGAME_SHELL = "MinigameShellScene";
    static constexpr const char* TOKEN_SCENE_NAME_MINIGAME_MEMORY = "MinigameMemoryScene";
    static constexpr const char* TOKEN_SCENE_NAME_MINIGAME_SWAP = "MinigameSwapScene";
    static constexpr const char* TOKEN_SCENE_NAME_MINIGAME_DUNK = "MinigameDunkScene";
    static constexpr const char* TOKEN_SCENE_NAME_MINIGAME_BEFORE_TUTORIAL = TOKEN_SCENE_NAME_MINIGAME_ZAZUZOZ;
};
