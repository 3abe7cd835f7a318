#pragma once
#include "engine/core/Event.h"
#include "engine/render/Camera.h"
#include "minigames/arcade/memory/MinigameMemoryCardController.h"

class AudioController;

// Turns the cards that the player taps, and tells which of them belong together.
class MinigameMemoryCardMatchController : public Component
{
public:
    // Set by the scene.
    Ref<Camera> _gameCamera;

    // The second card of two has begun to turn up, or has turned.
    Event<> OnCardMatchSuccessCardOpeningStarted;
    Event<> OnCardMatchSuccessCardOpeningCompleted;
    Event<> OnCardMatchFailCardOpeningStarted;
    Event<> OnCardMatchFailCardOpeningCompleted;
    // Both turn back.
    Event<> OnCardMatchFailCardClosingStarted;
    Event<> OnCardMatchFailCardClosingCompleted;

    void PrepareCardMatch(std::vector<Ref<MinigameMemoryCardController>> cards);
    void PreviewAllCards(Callback<> onComplete); // each for a moment, in any order
    void DetectAndOpenCard();                    // the one that was touched
    void CloseAllCards(Callback<> onComplete);
    bool IsEveryCardOpened() const;

protected:
    void OnCreate() override;

private:
    using Card = Ref<MinigameMemoryCardController>;

    void OpenFirstCard(const Card& card);
    void OpenMatchingCard(const Card& card);
    void OpenOtherCard(const Card& card);
    void CloseBoth(const Card& first, const Card& second);
    void PlayTurn();

    Ref<AudioController> _audioController;
    std::vector<Card> _cards;
    Card _lastOpenedCard; // waits for its partner
};
