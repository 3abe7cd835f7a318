#pragma once
#include <map>

#include "pets/widgets/PetCrestUI.h"
#include "pets/widgets/PetPage.h"

class AnalyticsController;
class BaseEggController;
class ExclamationMarkController;
class TutorialController;

// A page on which an egg hatches. When the pet is there, it tells what the pet is worth; the player can
// name it and use it. The first egg of all comes with a tutorial, which leads to the use button.
class EggPage : public PetPage
{
public:
    // Set by the template. What isn't there from the beginning is hidden.
    Ref<BaseEggController> _egg;
    Ref<TutorialController> _eggTutorialController;
    Ref<Button> _useButton;
    Ref<Button> _closeButton;
    Ref<Button> _eggButton;
    Ref<Image> _preloader;
    std::map<WaitsFor, Ref<UiRect>> _preloaderPositionReferences;
    Ref<PetCrestUI> _crest;
    Ref<Text> _dailyLimitText;
    Ref<UiRect> _dailyLimitPanel;

    void OnUseButtonClicked();

protected:
    void OnCreate() override;
    void OnStart() override;

    virtual void OnEggExploded();
    virtual void UsePet();
    void GoOnWithTutorial(); // when it runs

    bool IsBackEndAvailable() const override;
    void ShowPreloader(WaitsFor answer) override;
    void HidePreloader() override;
    void SetInteractableStatus(bool isInteractable) override;
    void OnUsePetFinished() override;

    void RaiseEggMarkThreshold(); // when the player can afford what it stands for

    Ref<AnalyticsController> _analyticsController;
    Ref<ExclamationMarkController> _exclamationMarkController;
    bool _isTutorialEgg = false;

private:
    void OnEggOpeningStarted();
    void Reveal();
    void OnUseButtonShown();
    Tween GrowIntoView(const Ref<UiRect>& element, float scale);

    Subscription _eggExploded;
};
