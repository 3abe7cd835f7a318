#include "pets/eggs/pages/EggPage.h"

#include "backend/account/UserController.h"
#include "backend/requests/NetworkController.h"
#include "engine/core/Format.h"
#include "engine/tween/TweenTargets.h"
#include "foundation/registry/ControllerManager.h"
#include "foundation/ui/kit/Palette.h"
#include "foundation/ui/tutorial/TutorialController.h"
#include "pets/eggs/egg/BaseEggController.h"
#include "pets/eggs/pages/EggPageScales.h"
#include "pets/offers/ExclamationMarkController.h"
#include "services/analytics/AnalyticsController.h"

namespace
{
// Seconds.
constexpr float RevealDelay = 1;
constexpr float RevealDuration = 0.2f;
} // namespace

void EggPage::OnCreate()
{
    PetPage::OnCreate();
    _analyticsController = ControllerManager::Instance->AnalyticsController;
    _exclamationMarkController = ControllerManager::Instance->ExclamationMarkController;
}

void EggPage::OnStart()
{
    if (_isTutorialEgg)
    {
        _eggTutorialController->PrepareTutorial();
        _eggTutorialController->ShowTutorial();
    }
    _egg->StopIdleAnimationRoutine();
    _egg->StartIdleAnimationRoutine();
    _egg->OnEggOpeningStarted.Subscribe(this, &EggPage::OnEggOpeningStarted);
    _eggExploded = _egg->OnEggExploded.Subscribe(this, [this]
    {
        _eggExploded.End();
        OnEggExploded();
    });
    _egg->OnEggOpeningCompleted.Subscribe(this, &EggPage::Reveal);
}

void EggPage::OnEggOpeningStarted()
{
    if (_eggTutorialController->IsTutorialActive())
        _eggTutorialController->SetTutorialHandStatus(false);
    _eggButton->SetInteractable(false);
}

void EggPage::OnEggExploded()
{
    if (_isTutorialEgg)
        _analyticsController->SendEggTutorialCompletedEvent();
}

void EggPage::Reveal()
{
    SetInteractableStatus(false); // until all of it is there
    const SharedPet pet = ShownPet();
    _dailyLimitText->SetText(Format("{0}", UserController::CollectCrystalLimitWith(pet->star)));
    _nameField->SetName(pet->name);
    _crest->FillStarsByStarValue(pet->star);
    _crest->_stars->LetStarsPop(RevealDelay + RevealDuration);

    GrowIntoView(_useButton->Object().Rectangle(), EggPageScales::UseButton).OnComplete([this] { OnUseButtonShown(); });
    GrowIntoView(_crest->_starPanel, EggPageScales::StarPanel);
    GrowIntoView(_dailyLimitPanel, 1);
    GrowIntoView(_crest->GetRarityBadge(pet->star), 1);
    GrowIntoView(_nameField->Object().Rectangle(), 1);
}

void EggPage::OnUseButtonShown()
{
    if (_isTutorialEgg)
        GoOnWithTutorial();
    else
        _closeButton->Object().SetActive(true);
    SetInteractableStatus(true);
}

void EggPage::OnUseButtonClicked()
{
    AfterNaming([this]
    {
        GoOnWithTutorial();
        UsePet();
    });
}

void EggPage::UsePet()
{
    // The first egg shows no other way out, and without a connection the pet can't be used.
    if (!IsBackEndAvailable())
        _closeButton->Object().SetActive(true);
    RequestToUsePet();
}

void EggPage::OnUsePetFinished()
{
    ClosePage(true, _onClose);
}

void EggPage::GoOnWithTutorial()
{
    if (_eggTutorialController->IsTutorialActive())
        _eggTutorialController->ProcessNextTutorialStep();
}

bool EggPage::IsBackEndAvailable() const
{
    return _networkController->IsNetworkConnectionAvailable();
}

void EggPage::ShowPreloader(WaitsFor answer)
{
    _preloader->Object().SetPosition(_preloaderPositionReferences.at(answer)->Object().Position());
    _preloader->SetColor(answer == WaitsFor::Name ? Palette::Ink : Color::White());
    _preloader->Object().SetActive(true);
}

void EggPage::HidePreloader()
{
    _preloader->Object().SetActive(false);
}

void EggPage::SetInteractableStatus(bool isInteractable)
{
    _useButton->SetInteractable(isInteractable);
    _closeButton->SetInteractable(isInteractable);
    _nameField->Field->IsInteractable = isInteractable;
}

void EggPage::RaiseEggMarkThreshold()
{
    if (_userController->GetCrystal() >= _userController->GetShowEggExclamationMarkMinCrystalAmount())
        _exclamationMarkController->IncreaseShowEggExclamationMarkMinCrystalAmount();
}

// All at the same time, when the player has seen the pet.
Tween EggPage::GrowIntoView(const Ref<UiRect>& element, float scale)
{
    element->Object().SetLocalScale(0);
    element->Object().SetActive(true);
    return ScaleTo(element, scale, RevealDuration).SetDelay(RevealDelay).SetEase(Ease::OutBack).Start(this);
}
