#pragma once
#include <algorithm>
#include <span>

#include "minigames/blockpuzzle/rules/BlockPieceTypes.h"

// How often a shape comes, compared with the others in its list.
struct BlockWeight
{
    BlockPieceTypes type;
    float weight;
};

// `random` is 0 to 1. A draw that falls on what can't be had goes to the next that can. None: there is none after it.
template <class Condition>
BlockPieceTypes DrawByWeight(std::span<const BlockWeight> weights, float random, Condition canBeHad)
{
    float total = 0;
    for (const BlockWeight& entry : weights)
        total += entry.weight;
    float left = random * 1000;
    for (const BlockWeight& entry : weights)
    {
        const float share = 100 / total * entry.weight * 10;
        if (left < share && canBeHad(entry.type))
            return entry.type;
        left = std::max(0.0f, left - share);
    }
    return BlockPieceTypes::None;
}
