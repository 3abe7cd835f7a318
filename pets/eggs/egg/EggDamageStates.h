#pragma once

// How far an egg is on its way to hatch. Each tap takes it one further.
enum class EggDamageStates
{
    NoDamage = 0,
    LowDamage = 1,
    MediumDamage = 2,
    HighDamage = 3,
    FullDamage = 4
};
