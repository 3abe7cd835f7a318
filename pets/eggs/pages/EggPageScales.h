#pragma once

// At which scale what grows into view comes to rest. The template draws it for that.
struct EggPageScales
{
    static constexpr float UseButton = 0.35f;
    static constexpr float StarPanel = 1.138f;
};
