#pragma once
#include <string>

#include "foundation/types/MinigameTypes.h"

// What one game does differently from the others on the way that all of them go.
struct MinigameTraits
{
    enum class Result
    {
        Page, // the whole screen
        Popup // after the popup with the crystals, if there are any
    };

    MinigameTypes MinigameType{};
    std::string LevelStartName; // for analytics
    std::string LevelEndName;
    std::string ProgressName;   // for the support log

    bool HasBanner = true;
    bool BannerComesDuringPlay = true; // as soon as it has loaded; else after the next pause
    bool HasCrystalBar = true; // crystals that are won fly into it
    bool HasPowerUpBar = true;
    bool HasSmallBars = false; // for a board that needs the room; they begin so far below the upper edge:
    float SmallBarsTop = 164;
    bool HasOwnBars = false; // its scene sets score and crystals
    bool ArePowerUpsOnAtStart = true;
    bool ArePowerUpsOnAfterRevive = true;

    // Between the end of play and the result.
    float SecondsBeforeResult = 0.25f; // after ShowLoss
    bool IsDarkBeforeResult = true;
    Result ResultScreen = Result::Popup;
};
