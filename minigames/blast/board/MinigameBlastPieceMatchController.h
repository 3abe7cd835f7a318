#pragma once
#include "engine/core/Event.h"
#include "engine/render/Camera.h"
#include "minigames/blast/board/BlastBoardView.h"
#include "minigames/blast/board/MinigameBlastPieceController.h"

// The player's finger: takes an offered piece, shows what it would do, and drops it.
class MinigameBlastPieceMatchController : public Component
{
public:
    // Set by the scene.
    Ref<Camera> _camera;
    Ref<BlastBoardView> _board;
    std::array<Ref<MinigameBlastPieceController>, BlastGame::Places> _pieces;

    MinigameBlastPieceMatchController();

    Event<int> OnPieceMovingStarted;       // its place
    Event<> OnPieceReturned;
    Event<int, BlastLanding> OnPieceDropped; // where it fits

    BlastGame& Game() { return _game; }
    const BlastGame& Game() const { return _game; }

    void ShowPieces(); // new ones grow
    bool ArePiecesResting() const;

    void StartMovePiece();
    void StopMovePiece();   // the finger was lifted
    void CancelMovePiece(); // it goes back, wherever it is

protected:
    void OnLateUpdate() override;

private:
    Vector2 Finger() const; // in the world
    int PieceUnder(Vector2 finger) const;
    std::optional<BlastLanding> Landing() const; // of the held piece, where it is now

    BlastGame _game;
    int _movingPiece = -1;
    Vector2 _offset; // from the finger
    Vector2 _velocity;
    std::optional<BlastLanding> _landing;
};
