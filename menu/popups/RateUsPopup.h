#pragma once
#include "foundation/ui/screens/Popup.h"
#include "services/review/RatingUI.h"

// Asks for a rating between two games.
class RateUsPopup : public Popup
{
public:
    // Set by the template.
    Ref<RatingUI> _rating;

    void ArrangePopup(const PopupArgs& args) override;
    void OnCloseButtonClicked() override;

private:
    void SetInteractableStatus(bool isInteractable);

    Callback<> _onClose;
};

extern const Template RateUsPopupTemplate;
