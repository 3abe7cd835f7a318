/*
 * Connects the star rating to the life of its popup. Choosing a rating locks the input, and the
 * popup closes when the rating reports that it has finished. The close button takes a shorter way
 * to the same close callback.
 */
#include "menu/popups/RateUsPopup.h"

#include "foundation/ui/kit/Panel.h"
#include "menu/popups/PopupPlace.h"
#include "plugins/kivo/KivoActionExtension.h"

void RateUsPopup::ArrangePopup(const PopupArgs& args)
{
    _onClose = args.OnPopupClose;
    _rating->Chosen.Subscribe(this, [this] { SetInteractableStatus(false); });
    _rating->Finished.Subscribe(this, [this] { ClosePopup(true, _onClose); });
    // Comes last, so the subscriptions are in place before the caller's code runs.
    SafeInvoke(args.OnPopupOpen);
}

void RateUsPopup::OnCloseButtonClicked()
{
    // Locked first, so that a second tap cannot start closing again.
    SetInteractableStatus(false);
    ClosePopup(true, _onClose);
}

void RateUsPopup::SetInteractableStatus(bool isInteractable)
{
    Object().Find<UiGroup>()->IsInteractable = isInteractable;
}

const Template RateUsPopupTemplate{"RateUsPopup", [](SceneObject& parent)
{
    const ui::Panel panel(parent, ui::PopupPaper(860, 522, 124));
    const auto popup = panel.Add<RateUsPopup>();
    panel.Ribbon("Rate Us!");
    // A negative y counts upwards, so the picture's middle is 181.5 above the paper's upper edge.
    panel.Image(ui::OnPopup(31.5f, -181.5f), "menu/pet_rate_us");
    popup->_rating = ui::RatingStars(panel.Inset(ui::Top(96, 764, 178)));
    panel.Button(ui::Top(302, 764, 141), "button_green", "Rate", [popup] { popup->_rating->OnRateButtonClicked(); });
    panel.CloseButton([popup] { popup->OnCloseButtonClicked(); });
    return popup;
}};
