#include "minigames/blockpuzzle/board/BlockPieceMatchController.h"

#include <algorithm>

#include "engine/core/SmoothDamp.h"
#include "engine/core/Time.h"

bool BlockPieceMatchController::ArePiecesResting() const
{
    return std::ranges::all_of(_pieces, [](const auto& piece) { return !piece->Object().IsActive() || piece->IsResting(); });
}

void BlockPieceMatchController::StartMovePiece(const Touch& finger)
{
    if (IsHoldingPiece())
        return;
    const Vector2 start = _camera->ScreenToWorld(finger.start);
    const auto piece = std::ranges::find_if(_pieces, [start](const auto& one) { return one->IsTouchedAt(start); });
    if (piece == _pieces.end() || !(*piece)->CanBeTaken())
        return;
    _movingPiece = static_cast<int>(piece - _pieces.begin());
    _touch = finger.id;
    _finger = _camera->ScreenToWorld(finger.position);
    _firstTouch = start;
    _velocity = {};
    _smoothTime = Settings().FirstSmoothTime;
    _heightInHand = Settings().HeightInHand((*piece)->Shape());
    (*piece)->PickUp();
    if (Settings().HeightAbovePlace)
        _heightInHand += (*piece)->Home().y - start.y;
    // A finger that has waited for the board may be lifted at once.
    if (Settings().HeightAbovePlace || Distance(_finger, start) > Settings().ShortWay)
        (*piece)->Object().SetPosition(_finger + Vector2{0, _heightInHand});
    OnPieceMovingStarted.Raise(_movingPiece);
}

void BlockPieceMatchController::OnLateUpdate()
{
    const auto finger = std::ranges::find(Input::Touches(), _touch, &Touch::id);
    if (_movingPiece < 0 || finger == Input::Touches().end())
        return;
    _finger = _camera->ScreenToWorld(finger->position);
    FollowFinger();
    LookBelowPiece();
}

void BlockPieceMatchController::FollowFinger()
{
    if (Distance(_finger, _firstTouch) > Settings().ShortWay)
        _smoothTime = Settings().SmoothTime;
    SceneObject& piece = Piece(_movingPiece)->Object();
    piece.SetPosition(SmoothDamp(piece.Position().XY(), _finger + Vector2{0, _heightInHand}, _velocity, _smoothTime, Time::Delta()));
}

void BlockPieceMatchController::LookBelowPiece()
{
    const bool isStill = Distance(_finger, _firstTouch) < 0.2f; // as in a tap, which drops nothing anywhere
    auto corner = CornerBelowPiece();
    if (corner && !IsFingerOnItsWay() && (isStill || !IsShortWayEnough(_movingPiece, *corner)))
        corner.reset();
    if (corner == _corner)
        return;
    _corner = corner;
    ShowLanding();
}

// Not after a tap, nor when it brings the piece back: that floats so high that it lies over the lowest rows already.
bool BlockPieceMatchController::IsFingerOnItsWay() const
{
    return std::min(Distance(_finger, _firstTouch), Distance(_finger, Piece(_movingPiece)->Home())) > Settings().ShortWay;
}

// With its full size, also while it still grows: a quick finger is over the board by then.
std::optional<BlockCell> BlockPieceMatchController::CornerBelowPiece() const
{
    const auto& piece = Piece(_movingPiece);
    const Vector2 middleFromCorner = Settings().MiddleOf(piece->Shape(), {0, 0}) - Settings().PlaceOf({0, 0});
    return Settings().CellAt(piece->Object().Position().XY() - middleFromCorner);
}

void BlockPieceMatchController::ShowLanding()
{
    const auto& piece = Piece(_movingPiece);
    _landing = _corner ? FindLanding(_movingPiece, *_corner) : std::nullopt;
    if (_landing)
        _board->ShowLanding(*_landing, *piece);
    else
        _board->HideLanding();
    if (!Settings().LandingPicture)
        return;
    std::vector<bool> isCleared;
    for (const BlockCell cell : piece->Shape().cells)
        isCleared.push_back(_landing && std::ranges::count(_landing->clears, _landing->corner + cell) > 0);
    piece->GlowWhere(isCleared);
}

// Where frames are long it has gone on since the last one. Else, and if it has only rolled off, what the player saw
// counts.
void BlockPieceMatchController::CatchUpWithLiftedFinger()
{
    if (_movingPiece < 0 || !Time::AreFramesLong())
        return;
    const float longestRoll = IsFingerOnItsWay() ? 0.25f : 1; // a tap slips further
    const auto finger = std::ranges::find(Input::Touches(), _touch, &Touch::id);
    if (finger == Input::Touches().end() || finger->phase != TouchPhase::Ended)
        return;
    const Vector2 end = _camera->ScreenToWorld(finger->position);
    if (Distance(end, _finger) < longestRoll)
        return;
    _finger = end;
    Piece(_movingPiece)->Object().SetPosition(_finger + Vector2{0, _heightInHand});
    LookBelowPiece();
}

void BlockPieceMatchController::StopMovePiece()
{
    CatchUpWithLiftedFinger();
    if (!_landing || _landing->isRefused)
        return CancelMovePiece();
    const BlockLanding landing = *std::exchange(_landing, std::nullopt);
    _movingPiece = -1;
    _corner.reset();
    _board->HidePlacementPreviews();
    OnPieceMovingCompleted.Raise(landing.place);
    OnPiecePlacingStarted.Raise(landing);
}

void BlockPieceMatchController::CancelMovePiece()
{
    if (_movingPiece < 0)
        return;
    const int place = std::exchange(_movingPiece, -1);
    Piece(place)->StartMovePieceToOriginPositionTween();
    _corner.reset();
    _landing.reset();
    _board->HideLanding();
    OnPieceMovingCompleted.Raise(place);
    OnPiecePlacingCompleted.Raise(place, false);
}

Ref<BlockPieceMatchController> AddBlockBoard(SceneObject& scene, const Ref<Camera>& camera, const BlockPuzzleSettings& settings)
{
    SceneObject& board = scene.AddChild("Board");
    const auto match = board.Add<BlockPieceMatchController>();
    match->_camera = camera;
    match->_board = board.Add<BlockBoardView>();
    match->_board->Settings = settings;
    for (auto& piece : match->_pieces)
        piece = AddBlockPiece(board, settings);
    return match;
}
