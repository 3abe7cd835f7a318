#pragma once
#include <functional>
#include <vector>

#include "minigames/blockpuzzle/rules/BlockBoard.h"

// Decides which three shapes are offered next.
class ZazuzozDealer
{
public:
    using Set = std::vector<BlockPieceTypes>;

    explicit ZazuzozDealer(std::function<float()> random) : _random(std::move(random)) {}

    // No two alike, and at least one that fits.
    Set SpawnPieces(const BlockBoard& board);

    // The first one is new and fits. The others may bring an old shape back.
    Set ShufflePieces(const BlockBoard& board, const Set& old);

    // What doesn't fit makes way for what completes something, or else for what fits.
    Set SpawnPiecesAfterRevive(const BlockBoard& board, bool& isAssisted);

private:
    using Condition = std::function<bool(BlockPieceTypes)>;

    void Begin();
    void AddRandomPiece();
    void CheckForRepetitiveLPieces();
    BlockPieceTypes GetRandomSpawnablePieceType();
    BlockPieceTypes FindSpawnable(const Condition& isWanted); // None: there is none
    void RemoveFromSpawnable(BlockPieceTypes type) { std::erase(_spawnable, type); }
    std::size_t Below(std::size_t count);

    Set _set;
    std::vector<BlockPieceTypes> _spawnable; // for draws that go by no weight
    std::function<float()> _random;          // 0 to 1
};
