#pragma once
#include <functional>

#include "engine/core/Event.h"
#include "engine/input/Input.h"
#include "engine/render/Camera.h"
#include "minigames/blockpuzzle/board/BlockBoardView.h"

// The player's hand: takes an offered piece, shows what it would do, and lets go of it.
class BlockPieceMatchController : public Component
{
public:
    // Set by the scene.
    Ref<Camera> _camera;
    Ref<BlockBoardView> _board;
    std::array<Ref<BlockPieceController>, BlockPuzzleGame::Places> _pieces;

    // The game's: what becomes of a piece that is held over this cell. Nothing, if it doesn't fit there.
    std::function<std::optional<BlockLanding>(int place, BlockCell corner)> FindLanding;
    std::function<bool(int place, BlockCell corner)> IsShortWayEnough = [](int, BlockCell) { return false; }; // to drop it there

    // The way of a move. From the drop on the game raises them, in its own order. A piece is named by its place.
    Event<int> OnPieceMovingStarted;
    Event<int> OnPieceMovingCompleted;         // it was let go
    Event<BlockLanding> OnPiecePlacingStarted; // its picture stays where it was held, until the game hides it
    Event<int, bool> OnPiecePlacingCompleted;  // false: it goes back
    Event<> OnMatchNotFound;
    Event<int> OnMatchClearingStarted;         // clears in a row, this one included
    Event<> OnMatchClearingCompleted;          // once for a move, when all that followed has ended

    const BlockPuzzleSettings& Settings() const { return _board->Settings; }
    const Ref<BlockPieceController>& Piece(int place) const { return _pieces[static_cast<std::size_t>(place)]; }
    bool IsHoldingPiece() const { return _movingPiece >= 0; }
    bool ArePiecesResting() const;

    void StartMovePiece(const Touch& finger); // the piece where it came down, unless one is held
    void StopMovePiece();                     // the finger was lifted
    void CancelMovePiece();                   // the piece goes back, wherever it is

protected:
    void OnLateUpdate() override;

private:
    void FollowFinger();
    void LookBelowPiece();
    bool IsFingerOnItsWay() const;
    std::optional<BlockCell> CornerBelowPiece() const;
    void ShowLanding();
    void CatchUpWithLiftedFinger();

    int _movingPiece = -1;
    float _heightInHand = 0; // above the finger
    float _smoothTime = 0;
    int _touch = 0;  // the finger's
    Vector2 _finger; // in the world
    Vector2 _firstTouch;
    Vector2 _velocity;
    std::optional<BlockCell> _corner;
    std::optional<BlockLanding> _landing;
};

// The board with its blocks, the three pieces and the hand.
Ref<BlockPieceMatchController> AddBlockBoard(SceneObject& scene, const Ref<Camera>& camera, const BlockPuzzleSettings& settings);
