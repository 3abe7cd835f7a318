#pragma once
#include <map>

#include "engine/core/Event.h"
#include "engine/pool/ObjectPool.h"
#include "engine/render/Camera.h"
#include "minigames/zuzariro/board/BoardFinger.h"
#include "minigames/zuzariro/board/MinigameSwapHintController.h"
#include "minigames/zuzariro/pieces/MinigameSwapPieceController.h"

class BoardEffects;
class Template;

// Plays the board in the scene: its clock, the player's finger, and a picture for each piece.
class MinigameSwapPieceMatchController : public Component
{
public:
    // Set by the scene.
    Ref<Camera> _camera;
    Ref<SceneObject> _cells; // clipped: hides the row above the board
    Ref<SceneObject> _sky;   // what flies
    Ref<BoardEffects> _effects;

    MinigameSwapPieceMatchController();

    Event<> OnMoveOccured;
    Event<> OnMatchPhaseStarted;
    Event<> OnMatchPhaseCompleted;
    Event<BoardEvent> OnPieceCollected; // of a target's colour
    Event<bool> OnRoundFinished;        // whether it is won

    MatchBoard& Board() { return _board; }
    const MatchBoard& Board() const { return _board; }

    // The finger.
    void StartDetectPiece();
    void OnDetectPiece() { _finger.Move(TouchedPlace()); }
    void StopDetectPiece() { _finger.Lift(); }
    void CancelDetectPiece() { _finger.Cancel(); }
    void UseUpTouch() { _finger.UseUp(); }
    Cell DetectPiece() const { return BoardMeasures::CellAt(TouchedPlace()); } // under the finger

protected:
    void OnCreate() override;
    void OnLateUpdate() override; // what a finger has just begun is seen in the same frame

private:
    void Tell(const std::vector<BoardEvent>& events);
    void ShowPieces();
    Vector2 TouchedPlace() const; // in the board's units
    Vector2 PlaceOnBoard(Vector2 screenPlace) const;

    MatchBoard _board;
    BoardFinger _finger{_board};
    MinigameSwapHintController _hints;
    using ViewKey = std::pair<int, const Template*>; // of a piece, which can turn into another kind
    std::map<ViewKey, Pooled<MinigameSwapPieceController>> _views;
    float _dueSeconds = 0; // that the board has yet to play
};
