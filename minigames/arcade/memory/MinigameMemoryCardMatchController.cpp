#include "minigames/arcade/memory/MinigameMemoryCardMatchController.h"

#include "engine/tween/TweenTargets.h"
#include "foundation/device/AudioController.h"
#include "foundation/registry/ControllerManager.h"
#include "foundation/util/CommonUtil.h"
#include "minigames/arcade/frame/Touched.h"

void MinigameMemoryCardMatchController::OnCreate()
{
    _audioController = ControllerManager::Instance->AudioController;
}

void MinigameMemoryCardMatchController::PrepareCardMatch(std::vector<Card> cards)
{
    _cards = std::move(cards);
    _lastOpenedCard = nullptr;
}

void MinigameMemoryCardMatchController::PreviewAllCards(Callback<> onComplete)
{
    constexpr float interval = 0.1125f;
    constexpr float delayAfterLastCard = 0.625f;

    std::vector<Card> cards = _cards;
    CommonUtil::ShuffleList(cards);
    Sequence preview;
    for (int i = 0; const Card& card : cards)
        preview.InsertCallback(interval * static_cast<float>(i++), [this, card]
        {
            PlayTurn();
            card->StartOpeningCard([card] { card->StartClosingCard(); });
        });
    preview.AppendInterval(delayAfterLastCard).AppendCallback(std::move(onComplete)).Start(this);
}

void MinigameMemoryCardMatchController::DetectAndOpenCard()
{
    const auto card = Touched<MinigameMemoryCardController>(*_gameCamera, MinigameMemoryCardController::Layer);
    if (!card)
        return;

    PlayTurn();
    if (card->GetIsOpened())
    {
        card->StartClosingCard();
        _lastOpenedCard = nullptr;
    }
    else if (!_lastOpenedCard)
        OpenFirstCard(card);
    else if (card->GetCardType() == _lastOpenedCard->GetCardType())
        OpenMatchingCard(card);
    else
        OpenOtherCard(card);
}

void MinigameMemoryCardMatchController::OpenFirstCard(const Card& card)
{
    card->StartOpeningCard();
    _lastOpenedCard = card;
}

void MinigameMemoryCardMatchController::OpenMatchingCard(const Card& card)
{
    const Card first = std::exchange(_lastOpenedCard, nullptr);
    first->SetColliderStatus(false);
    card->SetColliderStatus(false);
    card->StartOpeningCard([this, first, card]
    {
        for (const Card& found : {first, card})
            PunchScale(found, {0.1f, 0.1f}, 0.35f, 6).Start(this);
        OnCardMatchSuccessCardOpeningCompleted.Raise();
    });
    OnCardMatchSuccessCardOpeningStarted.Raise();
}

void MinigameMemoryCardMatchController::OpenOtherCard(const Card& card)
{
    const Card first = std::exchange(_lastOpenedCard, nullptr);
    card->StartOpeningCard([this, first, card] { CloseBoth(first, card); });
    OnCardMatchFailCardOpeningStarted.Raise();
}

void MinigameMemoryCardMatchController::CloseBoth(const Card& first, const Card& second)
{
    OnCardMatchFailCardOpeningCompleted.Raise();
    PlayTurn();
    second->StartClosingCard();
    first->StartClosingCard([this] { OnCardMatchFailCardClosingCompleted.Raise(); });
    OnCardMatchFailCardClosingStarted.Raise();
}

void MinigameMemoryCardMatchController::CloseAllCards(Callback<> onComplete)
{
    PlayTurn();
    for (const Card& card : _cards)
        card->StartClosingCard(card == _cards.back() ? std::move(onComplete) : Callback<>());
}

bool MinigameMemoryCardMatchController::IsEveryCardOpened() const
{
    return !_cards.empty() && std::ranges::all_of(_cards, [](const Card& card) { return card->GetIsOpened(); });
}

void MinigameMemoryCardMatchController::PlayTurn()
{
    _audioController->PlaySoundOneShot("toy_flip");
}
