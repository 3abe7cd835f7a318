#pragma once
#include "engine/core/Color.h"

// The game's colours. The dark ones are for lower edges and hollows.
struct Palette
{
    static constexpr Color Ink = Color::FromHex(0x2B2A4C); // text on light ground, outlines, shadows
    static constexpr Color Paper = Color::FromHex(0xFFFDF7);
    static constexpr Color Cream = Color::FromHex(0xFFF3DC);
    static constexpr Color CreamDark = Color::FromHex(0xE8CFA3);
    static constexpr Color Table = Color::FromHex(0x23877F);
    static constexpr Color TableLight = Color::FromHex(0x2E9C92);
    static constexpr Color Night = Color::FromHex(0x3B3A78);
    static constexpr Color NightDark = Color::FromHex(0x29285A);
    static constexpr Color Green = Color::FromHex(0x42C77A);
    static constexpr Color Orange = Color::FromHex(0xFF9A3D);
    static constexpr Color Yellow = Color::FromHex(0xFFCB47);
    static constexpr Color Red = Color::FromHex(0xF25C62);
    static constexpr Color Blue = Color::FromHex(0x4A9DEB);
    static constexpr Color Cyan = Color::FromHex(0x4FD1E0);
    static constexpr Color Purple = Color::FromHex(0x9169E8);
    static constexpr Color Pink = Color::FromHex(0xFF85AE);
};
