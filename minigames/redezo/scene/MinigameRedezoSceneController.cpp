#include "minigames/redezo/scene/MinigameRedezoSceneController.h"

#include <algorithm>

#include "engine/core/Random.h"
#include "engine/core/Time.h"
#include "minigames/blockpuzzle/scene/BlockPuzzleOptions.h"
#include "minigames/frame/bars/MinigameScoreBarUI.h"
#include "minigames/redezo/board/RedezoBlocks.h"
#include "services/analytics/AnalyticsController.h"

MinigameRedezoSceneController::MinigameRedezoSceneController() : _game(&Random::Value) {}

// A game begins.

void MinigameRedezoSceneController::PrepareBoard()
{
    MinigameScoreBarUI->SetIsHighscoreTypeAllTime(false);
    // The floor is only that far from the pieces, and what lies there under a roof can't be reached from higher.
    PieceMatchController->IsShortWayEnough = [this](int place, BlockCell corner)
    { return !Game().IsPiecePlaceable(place, corner + BlockCell{0, 1}); };
}

void MinigameRedezoSceneController::StartNewBoard()
{
    if (!BlockPuzzleOptions::StartsWithLesson)
        return Game().SpawnPieces();
    StartTutorial();
    TutorialController->OnTutorialCompleted.Subscribe(this, [this] { _analyticsController->SendRedezoTutorialCompletedEvent(); });
}

// The old board and pieces: what hangs in the air falls.
Routine MinigameRedezoSceneController::ReviveBoard()
{
    const std::vector<BlockFall> falls = Game().ShiftDownBlocks();
    co_await Seconds(0.2f);
    const float seconds = BoardView().Fall(falls);
    co_await Seconds(seconds);
    const auto clearing = StartRoutine(ClearRowAfterRow());
    co_await EndOf(clearing);
    const auto goingOn = StartRoutine(GoOnAfterMove());
    co_await EndOf(goingOn);
}

// Play.

Sprite MinigameRedezoSceneController::PictureAt(BlockCell cell) { return RedezoBlocks::PictureOf(Game().BlockAt(cell)); }

std::vector<Sprite> MinigameRedezoSceneController::PicturesOf(int place)
{
    const BlockPieceTypes type = Game().PieceAt(place);
    return {BlockShapes::Of(type).cells.size(), RedezoBlocks::PictureOf(MinigameRedezoPieceTypes::BlockOf(type))};
}

std::optional<BlockLanding> MinigameRedezoSceneController::FindLanding(int place, BlockCell corner)
{
    const auto landing = Game().FindLanding(place, corner);
    if (!landing)
        return {};
    const BlockBoard& board = Game().Board();
    const auto lines = board.FindMatchesWith(BlockShapes::Of(Game().PieceAt(place)), *landing);
    return BlockLanding{.place = place, .corner = *landing, .clears = board.CellsOf({.rows = lines.rows})};
}

// The rules have it where it will lie, so the next piece can be placed while it falls, unless rows are about to go.
void MinigameRedezoSceneController::PlayMove(BlockLanding landing)
{
    const auto piece = PieceMatchController->Piece(landing.place);
    const Vector2 centre = piece->MiddleOfBlocks();
    const float seconds = BoardView().Drop(*piece, landing.corner);
    _endOfFall = std::max(_endOfFall, Time::Now() + seconds);
    piece->Hide();
    const int blocks = Game().Place(landing.place, landing.corner);
    if (!IsInTutorial())
        IncreaseScore(blocks);
    if (landing.clears.empty())
        DealWhenAllArePlaced();
    else
        LockInput(this, "clear");
    StartRoutine(Land(landing, seconds, centre));
}

bool MinigameRedezoSceneController::IsPieceFalling() const { return Time::Now() < _endOfFall; }

Routine MinigameRedezoSceneController::Land(BlockLanding landing, float seconds, Vector2 centre)
{
    co_await Seconds(seconds);
    PieceMatchController->OnPiecePlacingCompleted.Raise(landing.place, true);
    if (!IsInTutorial())
    {
        ShowBestScoreOnce();
        SaveAfterPoints();
    }
    if (!landing.clears.empty())
    {
        StartRoutine(ClearAndGoOn(centre));
        co_return;
    }
    PieceMatchController->OnMatchNotFound.Raise();
    StartRoutine(GoOnAfterMove());
}

Routine MinigameRedezoSceneController::ClearAndGoOn(Vector2 centre)
{
    co_await While([this] { return IsPieceFalling(); }); // the one before
    const auto clearing = StartRoutine(ClearMatches(centre));
    co_await EndOf(clearing);
    const auto goingOn = StartRoutine(GoOnAfterMove());
    co_await EndOf(goingOn);
    UnlockInput(this, "clear");
}

Routine MinigameRedezoSceneController::ClearMatches(Vector2 centre)
{
    const auto clear = Game().ClearFullRows();
    if (!clear)
    {
        PieceMatchController->OnMatchNotFound.Raise();
        co_return;
    }
    const auto clearing = StartRoutine(Clear(*clear, StartWaves(*clear, centre)));
    co_await EndOf(clearing);
    const auto others = StartRoutine(ClearRowAfterRow());
    co_await EndOf(others);
}

// What a fall has filled.
Routine MinigameRedezoSceneController::ClearRowAfterRow()
{
    while (const auto clear = Game().ClearLowestFullRow())
    {
        const auto clearing = StartRoutine(Clear(*clear, StartWaves(*clear, Settings().MiddleOf(clear->cells))));
        co_await EndOf(clearing);
    }
    PieceMatchController->OnMatchClearingCompleted.Raise();
}

// With an empty bottom row only what hangs in the air falls.
Routine MinigameRedezoSceneController::ClearBottomRowWithDynamitePowerUp()
{
    LockInput(this, "dynamite");
    if (const auto clear = Game().ClearBottomRow())
    {
        const auto clearing = StartRoutine(Clear(*clear, {_waves->ClearBlocksWithDynamite(TakeRow(0))}));
        co_await EndOf(clearing);
    }
    else
    {
        const float seconds = BoardView().Fall(Game().ShiftDownBlocks());
        co_await Seconds(seconds);
    }
    const auto others = StartRoutine(ClearRowAfterRow());
    co_await EndOf(others);
    UnlockInput(this, "dynamite");
}

// The rules have moved everything already; now the player sees it.
Routine MinigameRedezoSceneController::Clear(RedezoClear clear, std::vector<Tween> waves)
{
    PieceMatchController->OnMatchClearingStarted.Raise(clear.streak);
    if (!IsInTutorial())
        Earn({clear.points, clear.crystals, static_cast<int>(clear.rows.size()), clear.streak}, Settings().MiddleOf(clear.cells));

    for (const Tween& wave : waves)
        co_await EndOf(wave.Handle());
    if (Game().Board().IsEmpty())
        co_return;
    const float seconds = BoardView().Fall(clear.falls);
    co_await Seconds(seconds);
}

// One for each row, all from the same centre.
std::vector<Tween> MinigameRedezoSceneController::StartWaves(const RedezoClear& clear, Vector2 centre)
{
    std::vector<Tween> waves;
    for (const int row : clear.rows)
        waves.push_back(_waves->ClearBlocks(centre, TakeRow(row)));
    return waves;
}

std::vector<BlockClearWaves::Block> MinigameRedezoSceneController::TakeRow(int row)
{
    std::vector<BlockClearWaves::Block> blocks;
    for (const BlockCell cell : Game().Board().CellsOf({.rows = {row}}))
        if (const auto block = BoardView().Take(cell))
        {
            blocks.push_back({block->GetSprite(), Settings().PlaceOf(cell)});
            ObjectPool::Return(block);
        }
    return blocks;
}

// The saved game.

// As it will be once all full rows have gone: opened again, it would clear them all at once, for less.
void MinigameRedezoSceneController::SaveBoard(RedezoMinigameProgress& progress) const
{
    RedezoGame game = _game;
    while (const auto clear = game.ClearNextRows())
    {
        progress.AllTimeScore += clear->points;
        progress.WeeklyScore += clear->points;
        progress.EarnedCrystalAmount += clear->crystals;
    }
    progress.MatchStreakCount = game.MatchStreakCount;
    for (int row = 0; row < RedezoGame::Rows; ++row)
        for (int column = 0; column < RedezoGame::Columns; ++column)
            if (game.Board().IsFilled({column, row}))
                progress.SlotItemList.push_back({RedezoBlocks::SavedNameOf(game.BlockAt({column, row})), {column, row}});
    progress.PieceItemList = SavedPiecesOf(game);
}

void MinigameRedezoSceneController::RestoreBoard(const RedezoMinigameProgress& progress)
{
    Game().MatchStreakCount = progress.MatchStreakCount;
    _isBestScoreEverPopupShown = IsWeeklyHighscorePassed();
    for (const auto& slot : progress.SlotItemList)
        Game().PutBlock({slot.GridPoint.X, slot.GridPoint.Y}, RedezoBlocks::FromSavedName(slot.SlotSpriteName));
    SpawnPiecesFromProgress(progress.PieceItemList);
}
