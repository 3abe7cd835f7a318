#include "pets/eggs/pages/OpenEggPage.h"

#include "backend/account/UserController.h"
#include "pets/eggs/egg/OpenEggAnimationController.h"

void OpenEggPage::ArrangePage(const PageArgs& args)
{
    const auto& egg = args.As<OpenEggPageArgs>();
    _petData = egg.PetData;
    _onUsePetSuccessful = egg.OnUsePetSuccessful;
    _onUsePetFailed = egg.OnUsePetFailed;
    _onClose = egg.OnPageClose;
    PrepareTutorial();
    _openEggAnimationController->InitializeEgg(egg.PetEggType, _petData);
    RaiseEggMarkThreshold();
}

// Once only, even if the player leaves the page at once.
void OpenEggPage::PrepareTutorial()
{
    _isTutorialEgg = !_userController->GetIsTutorialCompleted();
    if (_isTutorialEgg)
        _userController->SetIsTutorialCompleted(true);
}
