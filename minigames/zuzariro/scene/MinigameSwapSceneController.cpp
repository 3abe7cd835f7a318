#include "minigames/zuzariro/scene/MinigameSwapSceneController.h"

#include "engine/core/Random.h"
#include "engine/data/Preferences.h"
#include "engine/render/Sorting.h"
#include "engine/ui/Text.h"
#include "foundation/ui/screens/BoardInput.h"
#include "minigames/frame/hud/NoMoreMovesPanelUI.h"
#include "minigames/zuzariro/board/MinigameSwapPieceMatchController.h"
#include "minigames/zuzariro/hud/MinigameSwapRemainingTargetsController.h"
#include "minigames/zuzariro/hud/MinigameSwapRoundTransitionUI.h"
#include "minigames/zuzariro/pieces/BoardPictures.h"
#include "minigames/zuzariro/scene/MinigameSwapPetController.h"
#include "pets/generator/PetGeneratorController.h"

namespace
{
constexpr int MovesOfRound = 25;
constexpr int MovesOfRevive = 5;
constexpr int CrystalsOfTarget = 25;
constexpr int CrystalsOfMoveLeft = 2;
} // namespace

MatchBoard& MinigameSwapSceneController::Board() const
{
    return MinigameSwapPieceMatchController->Board();
}

// Fingers are kept off while the board isn't open for moves.
void MinigameSwapSceneController::OnUpdate()
{
    if (Board().IsOpen())
        UnlockInput(this, "board");
    else
        LockInput(this, "board");
}

// A game begins.

void MinigameSwapSceneController::PrepareBoard()
{
    InputController->_takesEarlyTouches = true;
    PrepareEquippedPet();
    for (const auto& target : MinigameSwapRemainingTargetsControllers)
        target->Object().SetActive(false);
}

void MinigameSwapSceneController::PrepareEquippedPet()
{
    const auto pet = _petGeneratorController->GenerateMinigameSwapPet(
        _petGeneratorController->EquippedOrDefaultPet());
    pet->Object().SetParent(*EquippedPetSpawnPoint, false);
    pet->Object().SetLocalPosition({});
    pet->Object().SetLocalScale(0.48f);
    pet->Object().Find<SortingGroup>()->Order = -15; // between the landscape and the header
}

void MinigameSwapSceneController::StartNewBoard()
{
    IncreaseScore(1);
    Board().Fill();
    PrepareLevel();
    PrepareRemainingTargetsControllers();
}

void MinigameSwapSceneController::PrepareLevel()
{
    Board().PrepareRound(MovesOfRound, DrawTargets());
}

// Later rounds may ask for more.
std::vector<RoundTarget> MinigameSwapSceneController::DrawTargets() const
{
    static constexpr struct { float below; int least, most; } bands[] = {{0.35f, 42, 55}, {0.65f, 56, 63}, {0.85f, 64, 69}, {2, 70, 77}};
    const float chance = _round == 1 ? 0 : Random::Value();
    const auto* band = bands;
    while (chance >= band->below)
        ++band;

    const int first = Random::Range(0, ColourCount);
    const int second = (first + Random::Range(1, ColourCount)) % ColourCount;
    std::vector<RoundTarget> targets;
    for (const int colour : {first, second})
        targets.push_back({static_cast<MinigameSwapPieceTypes>(colour + 1), Random::Range(band->least, band->most + 1)});
    return targets;
}

void MinigameSwapSceneController::PrepareRemainingTargetsControllers()
{
    for (std::size_t i = 0; i < MinigameSwapRemainingTargetsControllers.size() && i < Board().Targets().size(); ++i)
        MinigameSwapRemainingTargetsControllers[i]->InitializeRemainingTargets(Board().Targets()[i].type,
                                                                               Board().Targets()[i].remaining);
    ShowMoves(Board().Moves());
}

Routine MinigameSwapSceneController::BeforeStart()
{
    MinigameSwapRoundTransitionUI->SetRoundNumberText(_round);
    const auto banner = MinigameSwapRoundTransitionUI->StartRoundTransitionSequence().Handle();
    co_await EndOf(banner);
}

void MinigameSwapSceneController::StartBoard()
{
    Board().Start();
}

// Play.

void MinigameSwapSceneController::RegisterEvents()
{
    MinigameSceneController::RegisterEvents();
    auto& match = *MinigameSwapPieceMatchController;
    HearWhilePlaying(InputController->OnTouchDown.Subscribe(this, [this] { MinigameSwapPieceMatchController->StartDetectPiece(); }));
    HearWhilePlaying(InputController->OnTouchDrag.Subscribe(this, [this](Vector3, Vector3)
    {
        MinigameSwapPieceMatchController->OnDetectPiece();
    }));
    HearWhilePlaying(InputController->OnTouchUp.Subscribe(this, [this] { MinigameSwapPieceMatchController->StopDetectPiece(); }));
    HearWhilePlaying(InputController->OnTouchCancelled.Subscribe(this, [this] { MinigameSwapPieceMatchController->CancelDetectPiece(); }));
    HearWhilePlaying(match.OnMoveOccured.Subscribe(this, [this] { ShowMoves(Board().Moves()); }));
    HearWhilePlaying(match.OnPieceCollected.Subscribe(this, [this](const BoardEvent& piece) { SpawnTargetPieceItem(piece); }));
    HearWhilePlaying(match.OnRoundFinished.Subscribe(this, [this](bool isWin) { FinishRound(isWin); }));
}

namespace
{
float CalculateTargetItemAnimationDurationByDistance(float distance)
{
    constexpr float nearest = 1.097188f;
    constexpr float farthest = 9.577188f;
    return Lerp(0.67f, 0.86f, Clamp01((distance - nearest) / (farthest - nearest)));
}
} // namespace

void MinigameSwapSceneController::SpawnTargetPieceItem(const BoardEvent& piece)
{
    const auto found = std::ranges::find(MinigameSwapRemainingTargetsControllers, piece.type,
                                         [](const auto& one) { return one->GetTargetPieceType(); });
    if (found == MinigameSwapRemainingTargetsControllers.end() || (*found)->GetVisibleRemainingTargetsCount() == 0)
        return; // more than needed fly, too, until the last needed one has arrived
    const auto target = *found;
    const Vector2 icon = BoardPictures::OnBoard(target->GetTargetIconPosition());
    const Vector2 middle = piece.amount > 0 ? piece.goal : piece.place;

    // Of a line of three, the nearest to the icon flies first. A merge sends one after the other.
    const bool isLine = piece.amount == 3;
    const bool isFirstFirst = piece.isUpright || icon.x <= middle.x;
    const int turn = !isLine ? 0 : isFirstFirst ? piece.order : piece.amount - 1 - piece.order;
    const float delay = piece.amount == 0 ? 0.085f * static_cast<float>(piece.order) : 0.05f * static_cast<float>(turn);
    const float moveDownDistance = (1.3f + 0.3f * static_cast<float>(turn)) * BoardPictures::Scale;
    const bool isAlone = piece.amount == 0 && piece.order == 0;
    const float spread = isAlone ? Random::Range(-0.05f, 0.05f) : 0;
    const float duration = CalculateTargetItemAnimationDurationByDistance(std::abs(icon.y - middle.y)) + spread;
    target->CollectTargetItemFromGivenPosition(BoardPictures::InWorld(piece.place), moveDownDistance, duration, delay,
                                               [this, target]
    { IncreaseEarnedCrystalAmount(CrystalsOfTarget, target->GetTargetIconPosition()); });
}

void MinigameSwapSceneController::ShowMoves(int count)
{
    _shownMoves = count;
    _remainingMovesCountText->SetText(std::to_string(count));
}

Tween MinigameSwapSceneController::StartChangeRemainingMovesCountTween(int count)
{
    return TweenInt(this, _shownMoves, count, 0.5f, [this](int moves) { ShowMoves(moves); }).SetEase(Ease::Linear).Start(this);
}

// A round ends.

void MinigameSwapSceneController::FinishRound(bool isWin)
{
    if (!isWin)
        return FinishGame();
    StopPlay();
    SaveMinigameProgress(); // opened again, it is won at once
    Preferences::Save();
    StartRoutine(WinRound());
}

bool MinigameSwapSceneController::AreCollectAnimationsRunning() const
{
    for (const auto& target : MinigameSwapRemainingTargetsControllers)
        if (target->IsCollecting())
            return true;
    return AreCrystalsFlying();
}

Routine MinigameSwapSceneController::WinRound()
{
    co_await While([this] { return AreCollectAnimationsRunning(); });
    const int movesLeft = Board().Moves();
    Board().SetMoves(0);
    if (movesLeft > 0)
        IncreaseEarnedCrystalAmount(CrystalsOfMoveLeft * movesLeft, _remainingMovesCountText->Object().Position());
    const auto counting = StartChangeRemainingMovesCountTween(0).Handle();
    co_await EndOf(counting);
    co_await While([this] { return AreCollectAnimationsRunning(); });

    ++_round;
    IncreaseScore(1);
    PrepareLevel();
    const RoutineHandle banner = StartRoutine(BeforeStart());
    co_await EndOf(banner);
    PrepareRemainingTargetsControllers();
    if (ShouldShowAdBreakInterstitial())
        ShowAdBreakInterstitial([this] { StartNextRound(); });
    else
        StartNextRound();
}

void MinigameSwapSceneController::StartNextRound()
{
    StartPlay(true);
    SaveMinigameProgress();
}

Routine MinigameSwapSceneController::StopBoard()
{
    co_await While([this] { return AreCollectAnimationsRunning(); });
}

Routine MinigameSwapSceneController::ReviveBoard()
{
    MinigameSwapNoMoreMovesPanelUI->ResetUI();
    Board().SetMoves(MovesOfRevive);
    const auto counting = StartChangeRemainingMovesCountTween(MovesOfRevive).Handle();
    co_await EndOf(counting);
}

Routine MinigameSwapSceneController::ShowLoss()
{
    const auto message = MinigameSwapNoMoreMovesPanelUI->StartNoMoreMovesSequence().Handle();
    co_await EndOf(message);
}

// The saved game.

std::string MinigameSwapSceneController::SavedPointsText() const
{
    return " Save progress score: " + std::to_string(_round);
}

void MinigameSwapSceneController::SaveBoard(ZuzAriroMinigameProgress& progress) const
{
    progress.Round = _round;
    progress.RemainingMovesCount = Board().MovesToSave();
    for (std::size_t i = 0; i < Board().Targets().size(); ++i)
    {
        const RoundTarget& target = Board().Targets()[i];
        progress.TargetItemList.push_back({target.type, target.remaining});
        const bool isLastPieceFlying = MinigameSwapRemainingTargetsControllers[i]->GetVisibleRemainingTargetsCount() > 0;
        if (target.remaining == 0 && isLastPieceFlying)
            progress.EarnedCrystalAmount += CrystalsOfTarget; // they are won
    }
    for (const SavedPiece& piece : Board().PiecesToSave())
        progress.PieceItemList.push_back({piece.type, {piece.cell.column, piece.cell.row}});
}

void MinigameSwapSceneController::RestoreBoard(const ZuzAriroMinigameProgress& progress)
{
    _round = std::max(1, progress.Round);
    std::vector<SavedPiece> pieces;
    for (const auto& piece : progress.PieceItemList)
        pieces.push_back({piece.PieceType, {piece.GridPoint.X, piece.GridPoint.Y}});
    Board().Fill(pieces);

    std::vector<RoundTarget> targets;
    for (const auto& target : progress.TargetItemList)
    {
        const bool isKnown = std::ranges::find(targets, target.TargetPieceType, &RoundTarget::type) != targets.end();
        const bool hasPlace = targets.size() < MinigameSwapRemainingTargetsControllers.size();
        if (IsColour(target.TargetPieceType) && !isKnown && hasPlace)
            targets.push_back({target.TargetPieceType, std::max(0, target.TargetPieceCount)});
    }
    if (targets.empty())
        PrepareLevel();
    else
        Board().PrepareRound(std::max(0, progress.RemainingMovesCount), std::move(targets));
    PrepareRemainingTargetsControllers();
}
