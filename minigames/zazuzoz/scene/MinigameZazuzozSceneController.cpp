#include "minigames/zazuzoz/scene/MinigameZazuzozSceneController.h"

#include <algorithm>

#include "backend/account/UserController.h"
#include "engine/core/Random.h"
#include "minigames/blockpuzzle/feedback/BlockClearWaves.h"
#include "pets/generator/PetGeneratorController.h"
#include "pets/view/AnimatedPetController.h"
#include "services/analytics/AnalyticsController.h"

namespace
{
Sprite GetRandomBlockPatternSprite()
{
    constexpr int patterns = 5;
    return "zazuzoz/block_" + std::to_string(Random::Range(1, patterns + 1));
}

std::vector<BlockCell> AllCellsOf(const std::vector<ZazuzozMatches::Match>& matches)
{
    std::vector<BlockCell> cells;
    for (const auto& match : matches)
        cells.insert(cells.end(), match.begin(), match.end());
    return cells;
}
} // namespace

MinigameZazuzozSceneController::MinigameZazuzozSceneController() : _game(&Random::Value) {}

// A game begins.

void MinigameZazuzozSceneController::PrepareBoard()
{
    const auto& pets = *_petGeneratorController;
    const bool isFirstEggOpen = _userController->GetIsTutorialCompleted(); // the pet in it is a surprise
    const auto pet = pets.GenerateMinigameZazuzozPet(isFirstEggOpen ? pets.EquippedOrDefaultPet() : pets.DefaultPetDTO);
    pet->Object().SetParent(*EquippedPetSpawnPoint, false);
    pet->Object().SetLocalPosition({});
    pet->Object().SetLocalScale(0.282f);
}

void MinigameZazuzozSceneController::StartNewBoard()
{
    if (GetAllTimeHighscore() > 0)
        return Game().SpawnPieces();
    StartTutorial();
    TutorialController->OnTutorialCompleted.Subscribe(
        this, [this] { _analyticsController->SendZivivarTutorialCompletedEvent(); });
}

// The old board with other pieces.
Routine MinigameZazuzozSceneController::ReviveBoard()
{
    Game().SpawnPiecesAfterRevive();
    ShowPieces();
    StartRoutine(GoOnAfterMove());
    co_return;
}

// Play.

Sprite MinigameZazuzozSceneController::PictureAt(BlockCell) { return GetRandomBlockPatternSprite(); }

std::vector<Sprite> MinigameZazuzozSceneController::PicturesOf(int place)
{
    std::vector<Sprite> pictures(BlockShapes::Of(Game().PieceAt(place)).cells.size());
    std::ranges::generate(pictures, GetRandomBlockPatternSprite);
    return pictures;
}

std::optional<BlockLanding> MinigameZazuzozSceneController::FindLanding(int place, BlockCell corner)
{
    if (!Game().IsPiecePlaceable(place, corner))
        return {};
    const auto matches = ZazuzozMatches::FindMatchesWith(Game().Board(), Game().PieceAt(place), corner);
    return BlockLanding{.place = place,
                        .corner = corner,
                        .clears = AllCellsOf(matches),
                        .isRefused = !Game().IsOpenFor(place, corner)};
}

void MinigameZazuzozSceneController::PlayMove(BlockLanding landing)
{
    const auto piece = PieceMatchController->Piece(landing.place);
    std::vector<BlockCell> placedAndCleared;
    for (std::size_t i = 0; i < piece->Shape().cells.size(); ++i)
    {
        const BlockCell cell = landing.corner + piece->Shape().cells[i];
        BoardView().Put(cell, piece->Pictures()[i]);
        std::ranges::copy_if(landing.clears, std::back_inserter(placedAndCleared), [cell](BlockCell one) { return one == cell; });
    }
    piece->Hide();

    if (const auto clear = Game().Place(landing.place, landing.corner))
        StartRoutine(Clear(*clear, Settings().MiddleOf(placedAndCleared)));
    else
        PieceMatchController->OnMatchNotFound.Raise();
    PieceMatchController->OnPiecePlacingCompleted.Raise(landing.place, true);
    if (!IsInTutorial())
    {
        IncreaseScore(static_cast<int>(piece->Shape().cells.size()));
        ShowBestScoreOnce();
    }
    StartRoutine(GoOnAfterMove());
}

Routine MinigameZazuzozSceneController::ClearMatches()
{
    const auto clear = Game().ClearMatches();
    if (!clear)
        co_return;
    const auto clearing = StartRoutine(Clear(*clear, {}));
    co_await EndOf(clearing);
}

Routine MinigameZazuzozSceneController::Clear(ZazuzozClear clear, Vector2 centre)
{
    PieceMatchController->OnMatchClearingStarted.Raise(clear.streak);
    const std::vector<BlockCell> cells = AllCellsOf(clear.matches);
    if (!IsInTutorial())
        Earn({clear.points, clear.crystals, static_cast<int>(clear.matches.size()), clear.streak},
             Settings().MiddleOf(cells));

    std::vector<BlockClearWaves::Block> blocks;
    for (const BlockCell cell : cells)
        blocks.push_back({BoardView().PictureAt(cell), Settings().PlaceOf(cell)});
    for (const BlockCell cell : cells)
        BoardView().Remove(cell);
    const Tween waves = _waves->ClearBlocks(centre, blocks);
    co_await EndOf(waves.Handle());

    PieceMatchController->OnMatchClearingCompleted.Raise();
    if (ShouldShowAdBreakInterstitial())
        ShowAdBreakInterstitial();
}

// The saved game.

void MinigameZazuzozSceneController::SaveBoard(ZivivarMinigameProgress& progress) const
{
    progress.MatchStreakCount = _game.MatchStreakCount;
    progress.OccuredAssistCount = _game.OccuredAssistCount;
    for (int row = 0; row < ZazuzozMatches::Size; ++row)
        for (int column = 0; column < ZazuzozMatches::Size; ++column)
            if (_game.Board().IsFilled({column, row}))
                progress.SlotItemList.push_back({{column, row}});
    progress.PieceItemList = SavedPiecesOf(_game);
}

void MinigameZazuzozSceneController::RestoreBoard(const ZivivarMinigameProgress& progress)
{
    Game().MatchStreakCount = progress.MatchStreakCount;
    Game().OccuredAssistCount = progress.OccuredAssistCount;
    _isBestScoreEverPopupShown = IsWeeklyHighscorePassed();
    for (const auto& slot : progress.SlotItemList)
        Game().PutBlock({slot.GridPoint.X, slot.GridPoint.Y});
    SpawnPiecesFromProgress(progress.PieceItemList);
}
