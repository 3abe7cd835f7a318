#include "engine/core/Format.h"
#include "engine/scene/SceneObject.h"
#include "foundation/log/SupportLogController.h"
#include "foundation/time/TimeController.h"
#include "minigames/frame/progress/MinigameProgressController.h"
#include "minigames/frame/scene/MinigameBooking.h"
#include "minigames/solitaire/scene/MinigameSolitaireSceneController.h"
#include "minigames/solitaire/table/MinigameSolitaireDeckController.h"

// False when there is none that can be played; a damaged one is deleted.
bool MinigameSolitaireSceneController::RestoreSavedGame()
{
    const auto progress =
        _minigameProgressController->LoadMinigameProgress<SolitaireMinigameProgress>(MinigameTypes::Solitaire);
    if (!progress)
        return false;
    const auto table = progress->ReadTable();
    const auto dealOrder = progress->ReadDealOrder();
    if (!table || !dealOrder)
    {
        _minigameProgressController->DeleteMinigameProgress(MinigameTypes::Solitaire);
        return false;
    }

    _deckRule = progress->Rule; // goes before the player's setting
    _levelPlayTimeInSeconds = progress->PlayTimeInSeconds;
    _counters->Scores = _booking->BeginScores();
    _counters->Scores.allTime.Restore(progress->AllTimeScore);
    _counters->Scores.weekly.Restore(progress->WeeklyScore);
    _counters->TimeCount = progress->Time;
    _counters->StepCount = progress->Steps;
    _counters->ShowAll();

    _cardLogic->InitSpecificCardNums(*dealOrder);
    _cardLogic->ArrangeCards(*table);
    _minigameSolitaireMoveController->LoadExecutedMovesFromProgress(progress->ExecutedMoves);
    _hintComponent->UpdateAvailableForDragCards();
    _cardLogic->CheckWinGame(); // the app may have been closed between the last card and the level end
    return true;
}

void MinigameSolitaireSceneController::SaveMinigameProgress()
{
    LogSaving("Saving solitaire minigame progress start! Save progress score: {0}");
    if (_isGameFinished || _hasPlayerGone)
        return;

    SolitaireMinigameProgress progress;
    progress.MinigameType = MinigameTypes::Solitaire;
    progress.ProgressSaveTimestamp = _timeController->GetClientTimestampInSeconds();
    progress.AllTimeScore = _counters->Scores.allTime.score;
    progress.WeeklyScore = _counters->Scores.weekly.score;
    progress.PlayTimeInSeconds = _levelPlayTimeInSeconds;
    progress.Rule = _deckRule;
    progress.Steps = _counters->StepCount;
    progress.Time = _counters->TimeCount;
    progress.CardsNums.assign(_cardLogic->GetCardNums().begin(), _cardLogic->GetCardNums().end());
    progress.State = SaveTable();
    progress.ExecutedMoves = _minigameSolitaireMoveController->GetExecutedMovesList();
    _minigameProgressController->SaveMinigameProgress(MinigameTypes::Solitaire, progress);
    LogSaving("Saving solitaire minigame progress success! Save progress score: {0}");
}

MinigameSolitaireGameStateItem MinigameSolitaireSceneController::SaveTable() const
{
    MinigameSolitaireGameStateItem state;
    for (const auto& deck : _cardLogic->AllDeckArray)
    {
        MinigameSolitaireDeckRecordItem deckRecord;
        deckRecord.DeckNum = deck->DeckNum;
        for (const auto& card : deck->CardsArray)
        {
            const Vector3 position = card->Object().LocalPosition();
            deckRecord.CardsRecord.push_back({card->CardType(),
                                              card->CardNumber,
                                              card->Number(),
                                              card->CardStatus,
                                              card->CardColor(),
                                              card->IsDraggable,
                                              card->IndexZ,
                                              card->Object().SiblingIndex(),
                                              deck->DeckNum,
                                              {position.x, position.y, position.z}});
        }
        state.DecksRecord.push_back(std::move(deckRecord));
    }
    return state;
}

void MinigameSolitaireSceneController::LogSaving(std::string_view text) const
{
    _supportLogController->Log(Format(text, _counters->ScoreSinceDeal), typeid(*this), SupportLogType::INFO);
}
