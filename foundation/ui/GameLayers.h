#pragma once

// The game's sorting layers, from bottom to top.
struct GameLayers
{
    static constexpr const char* Board = "Board";
    static constexpr const char* Hud = "Hud";
    static constexpr const char* Pages = "Pages";
    static constexpr const char* Popups = "Popups";
    static constexpr const char* GoldBar = "GoldBar"; // while it stands over a popup
    static constexpr const char* Warnings = "Warnings";
    static constexpr const char* InformationTexts = "InformationTexts";
    static constexpr const char* SceneCover = "SceneCover";
};
