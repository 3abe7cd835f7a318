#pragma once
#include "engine/core/Event.h"
#include "engine/scene/Component.h"
#include "minigames/solitaire/statistics/GameStatsInfo.h"
#include "plugins/kivo/KivoLogController.h"

class TimeController;

// Keeps the player's best games of solitaire by day, week, month and year, and of all time.
class GameStatsInfoController : public Component
{
public:
    Event<> OnGameStatsInfoLoaded;

    void SetGameStatsInfo(int score, int moves, int time); // of a won game
    GameStatInfo GetGameStatInfo(GameStatsInfoTypes gameStatsInfoType) const;
    void ResetGameStatsInfo(); // stored with the next won game

protected:
    void OnStart() override;

private:
    void LoadGameStatsInfo();
    void RenewExpiredGameStatsInfo();

    GameStatsInfo _gameStatsInfo;
    Ref<TimeController> _timeController;
    KivoLogController _logController{KivoLogLevels::Log, "GameStatsInfoController"};
};
