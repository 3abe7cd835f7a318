#include "minigames/blast/scene/MinigameBlastSceneController.h"

#include <algorithm>

#include "engine/tween/TweenTargets.h"
#include "foundation/device/VibrationController.h"
#include "foundation/registry/ControllerManager.h"
#include "foundation/ui/screens/BoardInput.h"
#include "minigames/blast/board/BlastMeasures.h"
#include "minigames/blast/board/MinigameBlastMatchPopups.h"
#include "minigames/blast/scene/MinigameBlastTutorialController.h"
#include "minigames/frame/bars/MinigameScoreBarUI.h"
#include "minigames/frame/hud/MinigameGameplayUI.h"
#include "services/analytics/AnalyticsController.h"

namespace
{
constexpr float ClearSeconds = 0.08f;
constexpr float PitchOfCombo = 0.108f;
constexpr float SecondsBetweenLessons = 1.2f;
} // namespace

void MinigameBlastSceneController::OnCreate()
{
    MinigameSceneController::OnCreate();
    _vibrationController = ControllerManager::Instance->VibrationController;
    _audioSource = Object().Add<AudioSource>();
}

// A game begins.

void MinigameBlastSceneController::PrepareBoard()
{
    MinigameScoreBarUI->SetIsHighscoreTypeAllTime(true);
}

void MinigameBlastSceneController::StartNewBoard()
{
    if (GetAllTimeHighscore() > 0)
        return Game().Deal();
    _isBestScorePopupShown = true; // in a first game any point would be the best ever
    MinigameGameplayUI->SetPauseButtonStatus(false);
    MinigameBlastTutorialController->OnTutorialCompleted.Subscribe(this, &MinigameBlastSceneController::OnTutorialCompleted);
    MinigameBlastTutorialController->ShowTutorial();
    _analyticsController->SendZodOdoroTutorialStartEvent();
}

void MinigameBlastSceneController::StartBoard()
{
    if (MinigameBlastTutorialController->IsTutorialActive())
        return;
    MinigameBlastPieceMatchController->_board->Show(Game().Cells());
    MinigameBlastPieceMatchController->ShowPieces();
    StartRoutine(GoOn({})); // a saved game may hold full lines, or be lost
}

Routine MinigameBlastSceneController::ReviveBoard()
{
    Game().DealAfterRevive();
    co_return;
}

// Play.

void MinigameBlastSceneController::RegisterEvents()
{
    MinigameSceneController::RegisterEvents();
    auto& match = *MinigameBlastPieceMatchController;
    HearWhilePlaying(InputController->OnTouchDown.Subscribe(this, [&match] { match.StartMovePiece(); }));
    HearWhilePlaying(InputController->OnTouchUp.Subscribe(this, [&match] { match.StopMovePiece(); }));
    HearWhilePlaying(InputController->OnTouchCancelled.Subscribe(this, [&match] { match.CancelMovePiece(); }));
    HearWhilePlaying(match.OnPieceMovingStarted.Subscribe(this, [this](int)
    {
        Play("blocks_pick");
        _vibrationController->VibratePresetInGame(HapticPresetTypes::LightImpact);
    }));
    HearWhilePlaying(match.OnPieceReturned.Subscribe(this, [this] { Play("blocks_back"); }));
    HearWhilePlaying(match.OnPieceDropped.Subscribe(this, &MinigameBlastSceneController::PlayMove));
}

void MinigameBlastSceneController::PlayMove(int place, BlastLanding landing)
{
    Play("blocks_place");
    _vibrationController->VibratePresetInGame(HapticPresetTypes::LightImpact);
    const int blocks = Game().Place(place, landing.corner);
    if (!MinigameBlastTutorialController->IsTutorialActive())
        IncreaseScore(blocks);
    ShowBestScoreOnce();
    StartRoutine(GoOn(landing));
}

Routine MinigameBlastSceneController::GoOn(BlastLanding landing)
{
    LockInput(this, "move");
    if (Game().Board().FullLines().Count() > 0)
    {
        const auto clearing = StartRoutine(Clear(landing));
        co_await EndOf(clearing);
    }
    else
        _clearPitch = 1;
    MinigameBlastPieceMatchController->_board->Show(Game().Cells());
    if (MinigameBlastTutorialController->IsTutorialActive())
    {
        const auto nextStep = StartRoutine(GoOnWithTutorial());
        co_await EndOf(nextStep);
    }
    if (!Game().HasPieces())
    {
        Game().Deal();
        MinigameBlastPieceMatchController->ShowPieces();
    }
    co_await Until([this] { return MinigameBlastPieceMatchController->ArePiecesResting(); });
    if (Game().IsLost())
        FinishGame();
    UnlockInput(this, "move");
    SaveAfterPoints();
}

// The lines are gone at once, and the player sees it a moment later.
Routine MinigameBlastSceneController::Clear(BlastLanding landing)
{
    const BlastCells before = Game().Cells();
    const BlastClear clear = *Game().ClearFullLines(landing.piece.color);
    const Vector2 middle = BlastMeasures::MiddleOf(clear.lines);
    landing.lines = clear.lines;
    _isMatchClearingStarted = true;
    Play("blocks_clear", _clearPitch);
    if (clear.combo > 1)
        _clearPitch += PitchOfCombo;
    Earn(clear, middle);
    _popups->ShowClear(clear, middle);
    if (clear.combo > 2)
        ShakeCamera();

    MinigameBlastPieceMatchController->_board->ShowFull(before, landing);
    co_await Seconds(ClearSeconds);
    _vibrationController->VibratePresetInGame(HapticPresetTypes::RigidImpact);
    MinigameBlastPieceMatchController->_board->Burst(clear.lines, clear.color);
    _isMatchClearingStarted = false;
}

void MinigameBlastSceneController::Earn(const BlastClear& clear, Vector2 place)
{
    if (MinigameBlastTutorialController->IsTutorialActive())
        return MinigameBlastTutorialController->IncreaseScore(clear.shownPoints);
    IncreaseScore(clear.points);
    IncreaseEarnedCrystalAmount(clear.crystals, place);
    ShowBestScoreOnce();
}

Routine MinigameBlastSceneController::GoOnWithTutorial()
{
    co_await Seconds(SecondsBetweenLessons);
    _clearPitch = 1;
    MinigameBlastTutorialController->ProcessNextTutorialStep();
}

// The game goes on from the last board.
void MinigameBlastSceneController::OnTutorialCompleted()
{
    const int blocks = MinigameBlastTutorialController->BlocksOfLastBoard();
    SetScore(blocks, blocks);
    MinigameGameplayUI->SetPauseButtonStatus(true);
    _analyticsController->SendZodOdoroTutorialCompletedEvent();
}

void MinigameBlastSceneController::OnHighscoreTypeChanged()
{
    if (MinigameBlastTutorialController->IsTutorialActive())
        MinigameBlastTutorialController->UpdateScoreBar();
    else
        MinigameSceneController::OnHighscoreTypeChanged();
}

void MinigameBlastSceneController::ShowBestScoreOnce()
{
    if (!IsAllTimeHighscorePassed() || std::exchange(_isBestScorePopupShown, true))
        return;
    _popups->ShowBestScore();
    Play("blocks_best");
}

void MinigameBlastSceneController::ShakeCamera()
{
    ShakePosition(GameCamera, 0.18f, {0.3f, 0.3f}, {.count = 7, .randomness = 10}).Start(this);
}

void MinigameBlastSceneController::Play(const char* sound, float pitch)
{
    _audioSource->Pitch = pitch;
    _audioSource->PlayOneShot(sound);
}

void MinigameBlastSceneController::IncreaseScore(int amount)
{
    MinigameSceneController::IncreaseScore(amount);
    for (_assistProgressScore += amount; _assistProgressScore > 200; _assistProgressScore -= 200)
        _assistChance = std::max(0.0f, _assistChance - 0.01f);
}

// The saved game.

void MinigameBlastSceneController::SaveBoard(BlastMinigameProgress& progress) const
{
    progress.MatchComboCount = Game().MatchComboCount;
    progress.AssistProgressScore = _assistProgressScore;
    progress.AssistChance = _assistChance;
    for (int row = 0; const auto& cells : Game().Cells())
    {
        for (int column = 0; const MinigameBlastBlockTypes color : cells)
        {
            if (color != MinigameBlastBlockTypes::None)
                progress.SlotItemList.push_back({BlastMeasures::SavedNameOf(color), {column, row}});
            ++column;
        }
        ++row;
    }
    for (int place = 0; place < BlastGame::Places; ++place)
        if (const auto& piece = Game().PieceAt(place))
            progress.PieceItemList.push_back({piece->type, static_cast<int32_t>(progress.PieceItemList.size())});
}

void MinigameBlastSceneController::RestoreBoard(const BlastMinigameProgress& progress)
{
    Game().MatchComboCount = progress.MatchComboCount;
    _assistProgressScore = progress.AssistProgressScore;
    _assistChance = progress.AssistChance;
    _isBestScorePopupShown = IsAllTimeHighscorePassed();
    for (const auto& slot : progress.SlotItemList)
        Game().PutBlock({slot.GridPoint.X, slot.GridPoint.Y}, BlastMeasures::FromSavedName(slot.SlotSpriteName));
    for (const auto& piece : progress.PieceItemList)
        Game().PutPiece(piece.PieceOrder, piece.PieceType);
}
