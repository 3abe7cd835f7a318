#pragma once
#include "engine/input/Collider.h"
#include "engine/render/SpriteView.h"
#include "engine/scene/Template.h"
#include "minigames/arcade/memory/MinigameMemoryCardTypes.h"

// A card that can be turned. It comes face down.
class MinigameMemoryCardController : public Component
{
public:
    static constexpr int Layer = 11;

    // Set by the template.
    Ref<SceneObject> _sides; // they turn, above the shadow
    Ref<SpriteView> _frontSideSpriteRenderer;
    Ref<SpriteView> _backSideSpriteRenderer;
    Ref<SpriteView> _cardTypeSpriteRenderer;
    Ref<BoxCollider> _collider;

    void InitializeCard(MinigameMemoryCardTypes minigameMemoryCardType);
    MinigameMemoryCardTypes GetCardType() const { return _minigameMemoryCardType; }

    bool GetIsOpened() const { return _isOpened; } // or on its way
    // Each ends a turn that is under way, and what was to follow it.
    void StartOpeningCard(Callback<> onComplete = {}) { StartTurning(true, std::move(onComplete)); }
    void StartClosingCard(Callback<> onComplete = {}) { StartTurning(false, std::move(onComplete)); }

    void SetColliderStatus(bool isEnabled) { _collider->SetEnabled(isEnabled); }

protected:
    void OnEnable() override { ResetCard(); }

private:
    void ResetCard();
    void StartTurning(bool isOpened, Callback<> onComplete);
    void ShowTurn();

    MinigameMemoryCardTypes _minigameMemoryCardType{};
    bool _isOpened = false;
    Tween _turn;
};

extern const Template MinigameMemoryCardTemplate;
