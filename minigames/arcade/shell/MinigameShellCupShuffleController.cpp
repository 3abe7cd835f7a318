#include "minigames/arcade/shell/MinigameShellCupShuffleController.h"

#include <algorithm>

#include "foundation/device/AudioController.h"
#include "foundation/registry/ControllerManager.h"
#include "minigames/arcade/frame/Touched.h"

void MinigameShellCupShuffleController::OnCreate()
{
    _audioController = ControllerManager::Instance->AudioController;
}

void MinigameShellCupShuffleController::StartCupShufflingSequence(int moveCount, Callback<> onComplete)
{
    _onShuffled = std::move(onComplete);
    StartRoutine(ShuffleCups(moveCount));
}

Routine MinigameShellCupShuffleController::ShuffleCups(int moveCount)
{
    OpenAllCups();
    co_await Seconds(1);
    StartCloseAllCups();
    co_await While([this] { return IsAnyCupMoving(); });

    for (int i = 0; i < moveCount; ++i)
    {
        StartMove();
        co_await While([this] { return IsAnyCupMoving(); });
    }
    _onShuffled();
}

void MinigameShellCupShuffleController::OpenAllCups()
{
    for (const auto& cup : _table->CupList)
        OpenCup(*cup);
}

void MinigameShellCupShuffleController::OpenCup(MinigameShellCupController& cup)
{
    cup.StartOpeningCup(_table->Layout().OpenedCupYPosition, _table->Layout().ItemYPosition);
}

void MinigameShellCupShuffleController::StartCloseAllCups()
{
    _audioController->PlaySoundOneShot("toy_cup");
    for (const auto& cup : _table->CupList)
        cup->StartClosingCup(_table->Layout().ClosedCupYPosition);
}

void MinigameShellCupShuffleController::StartMove()
{
    _audioController->PlaySoundOneShot("toy_cup");
    const auto before = _table->CupList;
    for (const CupTravel& travel : CupShuffle::PlanMove(static_cast<int>(before.size())))
    {
        StartTravel(*before[travel.from], travel);
        _table->CupList[travel.to] = before[travel.from];
    }
}

void MinigameShellCupShuffleController::StartTravel(MinigameShellCupController& cup, const CupTravel& travel)
{
    const float targetX = MinigameShellLevelGeneratorController::DistanceBetweenCups * static_cast<float>(travel.to);
    const float flyingYOffset = _table->Layout().FlyingYOffset;
    if (travel.way == CupTravel::Slides)
        cup.StartShiftingCup(targetX, std::abs(travel.to - travel.from));
    else
        cup.StartFlyingCup(targetX, travel.way == CupTravel::FliesOver ? flyingYOffset : -flyingYOffset);
}

bool MinigameShellCupShuffleController::IsAnyCupMoving() const
{
    return std::ranges::any_of(_table->CupList, [](const auto& cup) { return cup->IsMoving(); });
}

void MinigameShellCupShuffleController::StartDetectCup()
{
    const auto cup = Touched<MinigameShellCupController>(*_gameCamera, MinigameShellCupController::Layer);
    if (!cup)
        return;
    _audioController->PlaySoundOneShot("toy_cup");
    OnCupSelected.Raise(*cup);
}
