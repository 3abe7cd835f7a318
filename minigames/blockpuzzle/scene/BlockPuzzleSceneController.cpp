#include "minigames/blockpuzzle/scene/BlockPuzzleSceneController.h"

#include "foundation/device/VibrationController.h"
#include "foundation/registry/ControllerManager.h"
#include "minigames/blockpuzzle/scene/BlockPuzzleOptions.h"
#include "minigames/frame/hud/MinigameGameplayUI.h"
#include "minigames/frame/hud/NoMoreMovesPanelUI.h"
#include "minigames/frame/powerups/MinigamePowerupSystemController.h"

void BlockPuzzleSceneController::OnCreate()
{
    BaseMinigameSceneController::OnCreate();
    _vibrationController = ControllerManager::Instance->VibrationController;
    _audioSource = Object().Add<AudioSource>();
    InputController->_takesEarlyTouches = true;
    InputController->_isHolding = [this] { return PieceMatchController->IsHoldingPiece(); };
    PieceMatchController->FindLanding = [this](int place, BlockCell corner) { return FindLanding(place, corner); };
}

Routine BlockPuzzleSceneController::BeforeStart()
{
    if (IsInTutorial())
        co_return;
    ShowBoard();
    ShowPieces();
    StartRoutine(GoOnOnceSeen());
}

// The scene has opened, and the pieces have grown. A saved board may hold what is full, or be lost.
Routine BlockPuzzleSceneController::GoOnOnceSeen()
{
    LockInput(this, "opening");
    co_await While([this] { return InputController->Lock.IsLockedExceptFor("opening") || !PieceMatchController->ArePiecesResting(); });
    const auto clearing = StartRoutine(ClearMatches());
    co_await EndOf(clearing);
    const auto goingOn = StartRoutine(GoOnAfterMove());
    co_await EndOf(goingOn);
    UnlockInput(this, "opening");
}

// The lesson.

void BlockPuzzleSceneController::StartTutorial()
{
    MinigameGameplayUI->SetPauseButtonStatus(false);
    MinigameGameplayUI->SetMinigamePowerUpUIStatus(false);
    TutorialController->OnTutorialStepCompleted.Subscribe(this, [this] { ResetClearMatchSoundPitch(); });
    TutorialController->OnTutorialCompleted.Subscribe(this, &BlockPuzzleSceneController::OnTutorialCompleted);
    TutorialController->ShowTutorial();
}

void BlockPuzzleSceneController::OnTutorialCompleted()
{
    RestartAdBreakClock();
    MinigameGameplayUI->SetPauseButtonStatus(true);
    MinigameGameplayUI->SetMinigamePowerUpUIStatus(Traits.HasPowerUpBar);
    MinigamePowerupSystemController->SetPowerUpSystemStatus(Traits.HasPowerUpBar);
}

// The hand.

void BlockPuzzleSceneController::RegisterEvents()
{
    BaseMinigameSceneController::RegisterEvents();
    _isMatchClearingStarted = false; // of a clear with which the game was lost, nobody heard the end
    auto& hand = *PieceMatchController;
    const auto take = [this] { PieceMatchController->StartMovePiece(InputController->FollowedTouch()); };
    HearWhilePlaying(InputController->OnTouchDown.Subscribe(this, take));
    // A piece that still grows is taken as soon as it can be.
    HearWhilePlaying(InputController->OnTouchDrag.Subscribe(this, [take](Vector3, Vector3) { take(); }));
    HearWhilePlaying(InputController->OnTouchUp.Subscribe(this, [this] { PieceMatchController->StopMovePiece(); }));
    HearWhilePlaying(InputController->OnTouchCancelled.Subscribe(this, [this] { PieceMatchController->CancelMovePiece(); }));
    HearWhilePlaying(hand.OnPieceMovingStarted.Subscribe(this, [this](int)
    {
        PlaySound("blocks_pick");
        Vibrate();
    }));
    HearWhilePlaying(hand.OnPieceMovingCompleted.Subscribe(this, [this](int) { Vibrate(); }));
    HearWhilePlaying(hand.OnPiecePlacingStarted.Subscribe(this, [this](const BlockLanding& landing) { PlayMove(landing); }));
    HearWhilePlaying(hand.OnPiecePlacingCompleted.Subscribe(this, [this](int, bool isPlaced)
    { PlaySound(isPlaced ? "blocks_place" : "blocks_back"); }));
    HearWhilePlaying(hand.OnMatchNotFound.Subscribe(this, [this] { ResetClearMatchSoundPitch(); }));
    HearWhilePlaying(hand.OnMatchClearingStarted.Subscribe(this, [this](int clearsInARow)
    {
        _isMatchClearingStarted = true;
        PlaySound("blocks_clear", _clearPitch);
        IncreaseClearMatchSoundPitch(clearsInARow);
    }));
    HearWhilePlaying(hand.OnMatchClearingCompleted.Subscribe(this, [this] { _isMatchClearingStarted = false; }));
}

// What the player sees of the game.

void BlockPuzzleSceneController::ShowBoard(bool isGrowing)
{
    BoardView().RemoveAll();
    for (int row = 0; row < Settings().Rows; ++row)
        for (int column = 0; column < Settings().Columns; ++column)
        {
            if (!Game().Board().IsFilled({column, row}))
                continue;
            if (isGrowing)
                BoardView().Grow({column, row}, PictureAt({column, row}));
            else
                BoardView().Put({column, row}, PictureAt({column, row}));
        }
}

void BlockPuzzleSceneController::ShowPieces()
{
    for (int place = 0; place < BlockPuzzleGame::Places; ++place)
    {
        const auto& piece = PieceMatchController->Piece(place);
        if (Game().PieceAt(place) == BlockPieceTypes::None)
            piece->Hide();
        else
            piece->Show(Game().PieceAt(place), PicturesOf(place), Settings().Homes[static_cast<std::size_t>(place)]);
    }
    UpdateSpawnedPiecesUsabilityStates(); // a finger may wait for them already
}

// Between two moves.

Routine BlockPuzzleSceneController::GoOnAfterMove()
{
    if (IsInTutorial() && Game().Board().IsEmpty())
    {
        const auto nextStep = TutorialController->StartRoutine(TutorialController->ProcessNextTutorialStep());
        co_await EndOf(nextStep);
    }
    if (IsInTutorial())
        co_return;
    DealWhenAllArePlaced();
    UpdateSpawnedPiecesUsabilityStates();
    co_await Until([this] { return PieceMatchController->ArePiecesResting(); });
    if (Game().IsLost())
        FinishGame();
    else
        SaveAfterPoints();
}

void BlockPuzzleSceneController::DealWhenAllArePlaced()
{
    if (IsInTutorial() || Game().HasPieces())
        return;
    Game().SpawnPieces();
    ShowPieces();
}

void BlockPuzzleSceneController::UpdateSpawnedPiecesUsabilityStates()
{
    for (int place = 0; Settings().DimsWhatFitsNowhere && place < BlockPuzzleGame::Places; ++place)
        if (Game().PieceAt(place) != BlockPieceTypes::None)
            PieceMatchController->Piece(place)->SetIsUsable(Game().IsPiecePlaceable(place));
}

Routine BlockPuzzleSceneController::StopBoard()
{
    PlaySound("blocks_no_space");
    co_return;
}

Routine BlockPuzzleSceneController::ShowLoss()
{
    if (!BlockPuzzleOptions::ShowsNoSpaceLeft || !NoSpaceLeftPanelUI)
        co_return;
    const auto message = NoSpaceLeftPanelUI->StartNoMoreMovesSequence().Handle();
    co_await EndOf(message);
}

// The saved game.

std::vector<BlockPuzzlePieceItem> BlockPuzzleSceneController::SavedPiecesOf(const BlockPuzzleGame& game) const
{
    std::vector<BlockPuzzlePieceItem> pieces;
    for (int place = 0; place < BlockPuzzleGame::Places; ++place)
        if (const auto type = game.PieceAt(place); type != BlockPieceTypes::None)
            pieces.push_back({SavedNumberOf(type), static_cast<int32_t>(pieces.size())});
    return pieces;
}

void BlockPuzzleSceneController::SpawnPiecesFromProgress(const std::vector<BlockPuzzlePieceItem>& pieces)
{
    for (const auto& piece : pieces)
        Game().PutPiece(piece.PieceOrder, FromSavedNumber(piece.PieceType));
}

// Sounds.

void BlockPuzzleSceneController::PlaySound(const char* sound, float pitch)
{
    _audioSource->Pitch = pitch;
    _audioSource->PlayOneShot(sound);
}

// Heard at the next clear.
void BlockPuzzleSceneController::IncreaseClearMatchSoundPitch(int clearsInARow)
{
    if (clearsInARow >= 2 && clearsInARow <= Settings().LastClearPitch)
        _clearPitch += Settings().ClearPitchStep;
}

void BlockPuzzleSceneController::Vibrate()
{
    _vibrationController->VibratePresetInGame(HapticPresetTypes::LightImpact);
}
