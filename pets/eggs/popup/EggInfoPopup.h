#pragma once
#include <map>

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "foundation/ui/screens/Popup.h"
#include "pets/inventory/PetDataController.h"

struct EggInfoPopupArgs : PopupArgs
{
    PetEggTypes PetEggType = PetEggTypes::Bronze;
    Callback<> OnOpenEggPageClose; // when the page is closed on which the bought egg hatches
};

// The store's offer of an egg. When it is bought, it hatches on the open-egg page.
class EggInfoPopup : public Popup
{
public:
    // Set by the template.
    Ref<UiGroup> _inputGroup;
    Ref<Image> _popupHeaderReflectionImage;
    Ref<Image> _popupHeaderTopShadingImage;
    Ref<Image> _popupHeaderBackgroundImage;
    Ref<Image> _closeButtonCrossImage;
    Ref<Image> _closeButtonReflectionImage;
    Ref<Image> _closeButtonBackgroundImage;
    Ref<Text> _popupHeaderText;
    Ref<Text> _buyButtonPriceText;
    std::map<PetEggTypes, Ref<UiRect>> _eggInfoRectTransforms; // hidden
    Ref<Image> _preloader;

    void ArrangePopup(const PopupArgs& args) override;

    void OnBuyButtonClicked();
    void OnCloseButtonClicked() override;

protected:
    void OnCreate() override;

private:
    void ArrangeLook();
    void RequestEgg();
    void OnOpenEggResponse(ReturnCodes returnCode, const OpenEggResponseDTO* answer);
    void ShowOpenEggPage(const OpenEggResponseDTO& answer);
    void SetWaiting(bool isWaiting);
    void ShowInfoText(const std::string& text);

    PetEggTypes _petEggType = PetEggTypes::Bronze;
    Callback<> _onOpenEggPageClose;
    Callback<> _onClose;
};
