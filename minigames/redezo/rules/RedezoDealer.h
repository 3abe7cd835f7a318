#pragma once
#include <array>
#include <functional>

#include "minigames/blockpuzzle/rules/BlockBoard.h"

// Decides which shapes are offered next: always some of four blocks.
class RedezoDealer
{
public:
    using Set = std::array<BlockPieceTypes, 3>;

    explicit RedezoDealer(std::function<float()> random) : _random(std::move(random)) {}

    Set SpawnPieces() const;

    // Other shapes than the old ones. The first fits if any can; if nothing does, an old one that did comes back.
    Set ShufflePieces(const BlockBoard& board, const Set& old);

    // What a shuffle has taken away stays away until it is given back, or until the next one.
    void AddPieceTypeToSpawnablePieceTypeList(BlockPieceTypes type) { std::erase(_taken, type); }

private:
    BlockPieceTypes GetRandomSpawnablePieceType() const;
    BlockPieceTypes FindPlaceable(const BlockBoard& board) const;
    bool IsSpawnable(BlockPieceTypes type) const;

    std::vector<BlockPieceTypes> _taken;
    std::function<float()> _random; // 0 to 1
};
