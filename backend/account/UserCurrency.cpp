#include "backend/account/UserController.h"

void UserController::SetBalance(int32_t& balance, int amount, Event<int, int>& updated)
{
    if (amount < 0)
        return;
    const int change = Difference(amount, balance);
    Store(balance, amount);
    updated.Raise(change, amount);
}

void UserController::Earn(int32_t& balance, int amount, Event<int, int>& updated)
{
    if (amount > 0)
        SetBalance(balance, Sum(balance, amount), updated);
}

void UserController::Consume(int32_t& balance, int amount, Event<int, int>& updated)
{
    if (amount > 0)
        SetBalance(balance, Difference(balance, amount), updated);
}

void UserController::SetCrystal(int crystalAmount)
{
    SetBalance(_localUserData.CrystalAmount, crystalAmount, OnCrystalUpdated);
}

void UserController::EarnCrystal(int earnCrystalAmount)
{
    Earn(_localUserData.CrystalAmount, earnCrystalAmount, OnCrystalUpdated);
}

void UserController::ConsumeCrystal(int consumeCrystalAmount)
{
    Consume(_localUserData.CrystalAmount, consumeCrystalAmount, OnCrystalUpdated);
}

void UserController::SetCollectedCrystalAmount(int collectedCrystalAmount)
{
    SetBalance(_localUserData.CollectedCrystalAmount, collectedCrystalAmount, OnCollectedCrystalUpdated);
}

void UserController::IncreaseCollectedCrystalAmount(int amount)
{
    Earn(_localUserData.CollectedCrystalAmount, amount, OnCollectedCrystalUpdated);
}

void UserController::DecreaseCollectedCrystalAmount(int amount)
{
    Consume(_localUserData.CollectedCrystalAmount, amount, OnCollectedCrystalUpdated);
}

void UserController::SetGold(int goldAmount)
{
    SetBalance(_localUserData.GoldAmount, goldAmount, OnGoldUpdated);
}

void UserController::EarnGold(int earnGoldAmount)
{
    Earn(_localUserData.GoldAmount, earnGoldAmount, OnGoldUpdated);
}

void UserController::ConsumeGold(int consumeGoldAmount)
{
    Consume(_localUserData.GoldAmount, consumeGoldAmount, OnGoldUpdated);
}

void UserController::SetLastRedezoCrystalCollectAmount(int amount)
{
    if (amount >= 0)
        Store(_localUserData.LastRedezoCrystalCollectAmount, amount);
}

void UserController::IncreaseLastRedezoCrystalCollectAmount(int amount)
{
    if (amount > 0)
        SetLastRedezoCrystalCollectAmount(Sum(GetLastRedezoCrystalCollectAmount(), amount));
}

void UserController::SetMinigameSolitaireBestTime(int bestTime)
{
    if (bestTime >= 0)
        Store(_localUserData.MinigameSolitaireBestTime, bestTime);
}

void UserController::SetMinigameSolitaireBestMoveCount(int bestMoveCount)
{
    if (bestMoveCount >= 0)
        Store(_localUserData.MinigameSolitaireBestMoveCount, bestMoveCount);
}

void UserController::SetTotalPaymentInUsd(float usd)
{
    if (usd >= 0)
        Store(_localUserData.TotalPaymentInUsd, usd);
}

void UserController::IncreaseTotalPaymentInUsd(float usd)
{
    if (usd > 0)
        SetTotalPaymentInUsd(GetTotalPaymentInUsd() + usd);
}

void UserController::AddTotalLifeTimeValue(float usd)
{
    Store(_localUserData.TotalLifeTimeValue, GetTotalLifeTimeValue() + usd);
}

void UserController::AddTotalAdLifeTimeValue(float usd)
{
    Store(_localUserData.TotalAdLifeTimeValue, GetTotalAdLifeTimeValue() + usd);
}

void UserController::AddCurrentAdLifeTimeValue(float usd)
{
    Store(_localUserData.CurrentAdLifeTimeValue, GetCurrentAdLifeTimeValue() + usd);
}

void UserController::ResetTotalLifeTimeValue()
{
    Store(_localUserData.TotalLifeTimeValue, 0.0f);
}

void UserController::ResetTotalAdLifeTimeValue()
{
    Store(_localUserData.TotalAdLifeTimeValue, 0.0f);
}

void UserController::ResetCurrentAdLifeTimeValue()
{
    Store(_localUserData.CurrentAdLifeTimeValue, 0.0f);
}
