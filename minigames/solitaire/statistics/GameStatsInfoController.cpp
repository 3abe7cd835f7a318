#include "minigames/solitaire/statistics/GameStatsInfoController.h"

#include "engine/data/Preferences.h"
#include "foundation/registry/ControllerManager.h"
#include "foundation/time/TimeController.h"

namespace
{
constexpr const char* StoredStatistics = "game_stats_info";

void TakeBetter(GameStatInfo& info, int score, int moves, int time)
{
    const auto fewer = [](int best, int current) { return best <= 0 ? current : std::min(best, current); };
    info.BestScore = info.BestScore <= 0 ? score : std::max(info.BestScore, score);
    info.BestMoves = fewer(info.BestMoves, moves);
    info.BestTime = fewer(info.BestTime, time);
}

// A period that lies ahead stays: the device's clock went back.
void RenewIfOver(GameStatInfo& info, int currentTick)
{
    if (info.CurrentTick < currentTick)
        info = {.GameStatsInfoType = info.GameStatsInfoType, .CurrentTick = currentTick};
}
} // namespace

void GameStatsInfoController::OnStart()
{
    _timeController = ControllerManager::Instance->TimeController;
    LoadGameStatsInfo();
    RenewExpiredGameStatsInfo();
}

void GameStatsInfoController::LoadGameStatsInfo()
{
    _gameStatsInfo = {};
    if (Preferences::Has(StoredStatistics))
    {
        _logController.Log("Loading game stats info from local!");
        if (!FromJson(Preferences::GetText(StoredStatistics), _gameStatsInfo))
            _logController.Log("It can't be read!");
    }
    else
        _logController.Log("There is no game stats info in local!");
    OnGameStatsInfoLoaded.Raise();
}

void GameStatsInfoController::RenewExpiredGameStatsInfo()
{
    const int now = _timeController->GetClientTimestampInSeconds();
    RenewIfOver(_gameStatsInfo.DailyGameStatInfo, _timeController->FindDayTickFromTimestampInSeconds(now));
    RenewIfOver(_gameStatsInfo.WeeklyGameStatInfo, _timeController->FindWeekTickFromTimestampInSeconds(now));
    RenewIfOver(_gameStatsInfo.MonthlyGameStatInfo, _timeController->FindMonthTickFromTimestampInSeconds(now));
    RenewIfOver(_gameStatsInfo.YearlyGameStatInfo, _timeController->FindYearTickFromTimestampInSeconds(now));
}

void GameStatsInfoController::SetGameStatsInfo(int score, int moves, int time)
{
    RenewExpiredGameStatsInfo();
    auto& all = _gameStatsInfo;
    for (GameStatInfo* info : {&all.DailyGameStatInfo, &all.WeeklyGameStatInfo, &all.MonthlyGameStatInfo,
                               &all.YearlyGameStatInfo, &all.AllTimeGameStatInfo})
        TakeBetter(*info, score, moves, time);
    Preferences::SetText(StoredStatistics, ToJson(_gameStatsInfo));
}

GameStatInfo GameStatsInfoController::GetGameStatInfo(GameStatsInfoTypes gameStatsInfoType) const
{
    switch (gameStatsInfoType)
    {
    case GameStatsInfoTypes::Daily:
        return _gameStatsInfo.DailyGameStatInfo;
    case GameStatsInfoTypes::Weekly:
        return _gameStatsInfo.WeeklyGameStatInfo;
    case GameStatsInfoTypes::Monthly:
        return _gameStatsInfo.MonthlyGameStatInfo;
    case GameStatsInfoTypes::Yearly:
        return _gameStatsInfo.YearlyGameStatInfo;
    case GameStatsInfoTypes::AllTime:
        return _gameStatsInfo.AllTimeGameStatInfo;
    }
    return {gameStatsInfoType};
}

void GameStatsInfoController::ResetGameStatsInfo()
{
    _gameStatsInfo = {};
}
