/*
 * Runs the game on screen: turns a dropped piece into board changes, score, crystals and effects,
 * and saves and restores the game. PlayMove applies the move to the rules at once; GoOn then
 * clears full lines and hands over to GoOnAfterMove, with input locked meanwhile. Since the rules
 * are ahead of the picture, the effects work from the BlastClear they are given, not from the
 * board's present cells. During the tutorial, points go to the tutorial controller and no crystals
 * are earned.
 */
#include "minigames/blast/scene/MinigameBlastSceneController.h"

#include <algorithm>

#include "engine/core/Random.h"
#include "engine/tween/TweenTargets.h"
#include "minigames/blast/board/BlastColors.h"
#include "minigames/blast/board/MinigameBlastClearMatchParticleController.h"
#include "minigames/blast/board/MinigameBlastMatchPopups.h"
#include "minigames/blast/scene/MinigameBlastTutorialController.h"
#include "minigames/blockpuzzle/feedback/BlockMatchPopups.h"
#include "minigames/frame/bars/MinigameScoreBarUI.h"
#include "services/analytics/AnalyticsController.h"

namespace
{
// How long cleared blocks stay visible after the rules have already removed them.
constexpr float ClearSeconds = 0.08f;
} // namespace

MinigameBlastSceneController::MinigameBlastSceneController() : _game(&Random::Value) {}

// A game begins.

void MinigameBlastSceneController::PrepareBoard()
{
    MinigameScoreBarUI->SetIsHighscoreTypeAllTime(true);
}

void MinigameBlastSceneController::StartNewBoard()
{
    // Without an all-time best score the tutorial sets up the board, so no pieces are spawned
    // here.
    if (GetAllTimeHighscore() > 0)
        return Game().SpawnPieces();
    _isBestScorePopupShown = true; // in a first game any point would be the best ever
    StartTutorial();
    TutorialController->OnTutorialCompleted.Subscribe(this, [this] { _analyticsController->SendZodOdoroTutorialCompletedEvent(); });
    _analyticsController->SendZodOdoroTutorialStartEvent();
}

// The old board with other pieces.
Routine MinigameBlastSceneController::ReviveBoard()
{
    Game().SpawnPiecesAfterRevive();
    ShowPieces();
    // Not awaited: this routine ends while the rest of the move goes on.
    StartRoutine(GoOnAfterMove());
    co_return;
}

// Play.

Sprite MinigameBlastSceneController::PictureAt(BlockCell cell) { return BlastColors::BlockOf(Game().ColorAt(cell)); }

std::vector<Sprite> MinigameBlastSceneController::PicturesOf(int place)
{
    // A count and a value: a shape of 4 blocks gives four equal pictures.
    return {BlockShapes::Of(Game().PieceAt(place)).cells.size(), BlastColors::BlockOf(Game().ColorOf(place))};
}

std::optional<BlockLanding> MinigameBlastSceneController::FindLanding(int place, BlockCell corner)
{
    if (!Game().IsPiecePlaceable(place, corner) || !Game().IsOpenFor(place, corner))
        return {};
    const BlockBoard& board = Game().Board();
    // Worked out as if the piece already lay there; the board stays unchanged, so this can be
    // asked before the piece is dropped.
    const auto lines = board.FindMatchesWith(BlockShapes::Of(Game().PieceAt(place)), corner);
    return BlockLanding{.place = place, .corner = corner, .clears = board.CellsOf(lines)};
}

void MinigameBlastSceneController::PlayMove(BlockLanding landing)
{
    // The color and the shape are read before Game().Place, which takes the piece from its place;
    // after that, PieceAt no longer gives the shape to draw.
    const MinigameBlastBlockTypes color = Game().ColorOf(landing.place);
    for (const BlockCell cell : BlockShapes::Of(Game().PieceAt(landing.place)).cells)
        BoardView().Put(landing.corner + cell, BlastColors::BlockOf(color));
    PieceMatchController->Piece(landing.place)->Hide();
    const int blocks = Game().Place(landing.place, landing.corner);
    PieceMatchController->OnPiecePlacingCompleted.Raise(landing.place, true);
    // In the tutorial the blocks themselves earn nothing; only clears count there.
    if (!IsInTutorial())
        IncreaseScore(blocks);
    ShowBestScoreOnce();
    StartRoutine(GoOn(color));
}

Routine MinigameBlastSceneController::GoOn(MinigameBlastBlockTypes color)
{
    // Held until both the clear and what follows it have ended, so the player can't start a move
    // in between. The unlock at the end must name the same owner and reason.
    LockInput(this, "move");
    if (const auto clear = Game().ClearFullLines(color))
    {
        const auto clearing = StartRoutine(Clear(*clear));
        co_await EndOf(clearing);
    }
    else
        PieceMatchController->OnMatchNotFound.Raise();
    const auto goingOn = StartRoutine(GoOnAfterMove());
    co_await EndOf(goingOn);
    UnlockInput(this, "move");
}

// Passes no color, so the clear carries None. It raises the combo like any other, but when there
// is nothing to clear, OnMatchNotFound isn't raised.
Routine MinigameBlastSceneController::ClearMatches()
{
    if (const auto clear = Game().ClearFullLines())
    {
        const auto clearing = StartRoutine(Clear(*clear));
        co_await EndOf(clearing);
    }
}

// The lines are gone at once, and the player sees it a moment later.
Routine MinigameBlastSceneController::Clear(BlastClear clear)
{
    const Vector2 middle = Settings().MiddleOf(Game().Board().CellsOf(clear.lines));
    PieceMatchController->OnMatchClearingStarted.Raise(clear.combo);
    // Score and crystals are booked before the wait below, so only the picture lags behind. This
    // may also bring up the best score popup, so it comes before BelowBestScore is asked where the
    // clear's popup goes.
    Earn(clear, middle);
    _popups->ShowClear(clear, _bestScorePopup->BelowBestScore(middle));
    if (clear.combo > 2)
        _cameraShake.Start(ShakePosition(GameCamera, 0.18f, {0.3f, 0.3f}, {.count = 39, .randomness = 10})); // seven swings

    co_await Seconds(ClearSeconds);
    Vibrate();
    ShowCleared(clear);
    PieceMatchController->OnMatchClearingCompleted.Raise();
}

void MinigameBlastSceneController::ShowCleared(const BlastClear& clear)
{
    const BlockBoard& board = Game().Board();
    for (const BlockCell cell : board.CellsOf(clear.lines))
        BoardView().Remove(cell);
    const auto throwChips = [&](const BlockBoard::Lines& line)
    {
        const Vector2 middle = Settings().MiddleOf(board.CellsOf(line));
        // Each call gets either one row or one column, so empty rows mean a column. A row and a
        // column cleared together throw chips separately, each from its own middle.
        MinigameBlastClearMatchParticleController::Play(BoardView().Object(), middle, line.rows.empty(), clear.color);
    };
    for (const int row : clear.lines.rows)
        throwChips({.rows = {row}});
    for (const int column : clear.lines.columns)
        throwChips({.columns = {column}});
}

void MinigameBlastSceneController::Earn(const BlastClear& clear, Vector2 place)
{
    // The tutorial counts the points without the bonus for an empty board, and leaves before
    // crystals and the best score.
    if (IsInTutorial())
        return MinigameBlastTutorialController->IncreaseScore(clear.shownPoints);
    IncreaseScore(clear.points);
    IncreaseEarnedCrystalAmount(clear.crystals, place);
    ShowBestScoreOnce();
}

void MinigameBlastSceneController::OnHighscoreTypeChanged()
{
    if (IsInTutorial())
        MinigameBlastTutorialController->UpdateScoreBar();
    else
        MinigameSceneController::OnHighscoreTypeChanged();
}

void MinigameBlastSceneController::ShowBestScoreOnce()
{
    // The exchange is reached only once the best score has been passed. The first such call sets
    // the flag and goes on; later ones find it set and return.
    if (!IsAllTimeHighscorePassed() || std::exchange(_isBestScorePopupShown, true))
        return;
    _bestScorePopup->ShowBestScore();
    PlaySound("blocks_best");
}

void MinigameBlastSceneController::IncreaseScore(int amount)
{
    MinigameSceneController::IncreaseScore(amount);
    // Each step takes 200 off the progress and 0.01 off the chance, which stops at 0. With 150
    // kept, 260 more make 410: two steps leave 10, and a chance of 1 falls to 0.98. Exactly 200
    // stays as it is.
    for (_assistProgressScore += amount; _assistProgressScore > 200; _assistProgressScore -= 200)
        _assistChance = std::max(0.0f, _assistChance - 0.01f);
}

// The saved game.

void MinigameBlastSceneController::SaveBoard(BlastMinigameProgress& progress) const
{
    progress.MatchComboCount = _game.MatchComboCount;
    progress.AssistProgressScore = _assistProgressScore;
    progress.AssistChance = _assistChance;
    // Only filled cells are written. They are appended, so the list has to be empty beforehand.
    for (int row = 0; row < BlastGame::Size; ++row)
        for (int column = 0; column < BlastGame::Size; ++column)
            if (_game.Board().IsFilled({column, row}))
                progress.SlotItemList.push_back({BlastColors::SavedNameOf(_game.ColorAt({column, row})), {column, row}});
    progress.PieceItemList = SavedPiecesOf(_game);
}

void MinigameBlastSceneController::RestoreBoard(const BlastMinigameProgress& progress)
{
    Game().MatchComboCount = progress.MatchComboCount;
    _assistProgressScore = progress.AssistProgressScore;
    _assistChance = progress.AssistChance;
    // A best score that was passed before saving isn't announced again.
    _isBestScorePopupShown = IsAllTimeHighscorePassed();
    // PutBlock skips cells outside the board and repeated ones, so such entries in a save have no
    // effect.
    for (const auto& slot : progress.SlotItemList)
        Game().PutBlock({slot.GridPoint.X, slot.GridPoint.Y}, BlastColors::FromSavedName(slot.SlotSpriteName));
    SpawnPiecesFromProgress(progress.PieceItemList);
}
