#pragma once
#include <array>
#include <functional>

#include "minigames/blockpuzzle/rules/BlockBoard.h"

// Decides which shapes are offered next.
class BlastDealer
{
public:
    using Bundle = std::array<BlockPieceTypes, 3>;

    explicit BlastDealer(std::function<float()> random) : _random(std::move(random)) { ResetSpawnablePieceTypeList(); }

    // Of several random bundles the one that did best when it was played on a copy of the board.
    Bundle StartFindBundleAlgorithm(const BlockBoard& board) const;
    Bundle CreateRandomBundle() const;
    BlockPieceTypes GetRandomSpawnablePieceType() const; // None when what it fell on can't be had, nor what follows

    // A shape that fits, or better that completes a line. None: no helper does.
    BlockPieceTypes FindPlaceableHelper(const BlockBoard& board) const;
    BlockPieceTypes FindMatchableHelper(const BlockBoard& board) const;

    // What a shuffle has taken away isn't drawn until it is given back.
    void ResetSpawnablePieceTypeList() { _isSpawnable.fill(true); }
    void RemovePieceTypeFromSpawnablePieceTypeList(BlockPieceTypes type) { SetSpawnable(type, false); }
    void AddPieceTypeToSpawnablePieceTypeList(BlockPieceTypes type) { SetSpawnable(type, true); }

private:
    enum class Need { Place, Match };

    int Below(int count) const;
    int FindBundleAlgorithm(const BlockBoard& board, const Bundle& bundle) const; // its best score in several tries
    int Play(BlockBoard board, const Bundle& bundle) const;
    BlockPieceTypes FindFrequentHelper(const BlockBoard& board, Need need) const;
    BlockPieceTypes FindRareHelper(const BlockBoard& board, Need need) const;
    bool IsSpawnable(BlockPieceTypes type) const { return _isSpawnable[static_cast<std::size_t>(type)]; }
    void SetSpawnable(BlockPieceTypes type, bool is) { _isSpawnable[static_cast<std::size_t>(type)] = is; }

    std::function<float()> _random; // 0 to 1
    std::array<bool, BlockShapes::Count + 1> _isSpawnable;
};
