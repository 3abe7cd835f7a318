#include "pets/eggs/popup/EggInfoPopupTemplate.h"

#include "engine/core/Format.h"
#include "foundation/ui/kit/Palette.h"
#include "foundation/ui/kit/Panel.h"
#include "foundation/ui/kit/Spinner.h"
#include "pets/eggs/popup/EggInfoPopup.h"
#include "pets/offers/EggOffer.h"
#include "pets/widgets/PetRarity.h"

namespace
{
void AddHeader(const ui::Area& panel, EggInfoPopup& popup)
{
    popup._popupHeaderBackgroundImage = panel.Image(ui::TopLeft(110, -42), "eggs/egg_header_back");
    popup._popupHeaderReflectionImage = panel.Image(ui::TopLeft(200, -37), "eggs/egg_header_reflection");
    popup._popupHeaderTopShadingImage = panel.Image(ui::TopLeft(160, -42), "eggs/egg_header_top");
    popup._popupHeaderText = panel.Label(ui::At(0, 530, 560, 110), TextStyle::Title, "", 90);
    popup._popupHeaderText->OutlineColor = Palette::Paper;
}

void AddCloseButton(const ui::Area& panel, const Ref<EggInfoPopup>& popup)
{
    const auto button =
        panel.SpriteButton(ui::TopLeft(834, -30), "eggs/egg_close_back", [popup] { popup->OnCloseButtonClicked(); });
    popup->_closeButtonBackgroundImage = button->Face;
    popup->_closeButtonReflectionImage = ui::Image(button->Content, ui::TopLeft(0, 0), "eggs/egg_close_reflection");
    popup->_closeButtonCrossImage = ui::Image(button->Content, ui::TopLeft(26, 26), "eggs/egg_close_cross");
}

// The egg, and how rare the pet in it may be.
Ref<UiRect> AddEggInfo(const ui::Area& panel, PetEggTypes petEggType)
{
    const ui::Area info = panel.Box(ui::Fill(), "EggInfo");
    const std::string kind(LowerCaseName(petEggType));
    info.Image(ui::TopLeft(48, 100), "eggs/egg_well_" + kind);
    info.Image(ui::TopLeft(213, 433, 474, 151), "pet_widgets/cushion");
    info.Image(ui::At(0, 231), "eggs/egg_" + kind)->SetOwnSize(1.15f);

    const auto odds = EggOffer::Of(petEggType).Odds;
    for (int i = 0; i < static_cast<int>(odds.size()); ++i)
    {
        const float x = -324.0f + 162 * i;
        info.Image(ui::At(x, -122, 112, 112), RaritySprite("eggs/rarity_", static_cast<PetRarityTitles>(i + 1)));
        info.Label(ui::At(x, -210, 162, 62), TextStyle::Body, Format("{0:0.#}%", odds[i] / 10.0f), 48)->Weight =
            FontWeight::ExtraBold;
    }
    info.Object().SetActive(false);
    return info.Object().Rectangle();
}

void AddBuyButton(const ui::Area& panel, const Ref<EggInfoPopup>& popup)
{
    const auto button = panel.Button(ui::At(0, -364, 804, 183), "button_orange", {"0", "crystal"},
                                     [popup] { popup->OnBuyButtonClicked(); });
    button->Sign->SetOwnSize(1.22f);
    popup->_buyButtonPriceText = button->Label;
    popup->_buyButtonPriceText->Size = 108;
    popup->_preloader = ui::Spinner(panel, ui::At(330, -364, 84, 84));
    popup->_preloader->Object().SetActive(false);
}
} // namespace

const Template EggInfoPopupTemplate{"EggInfoPopup", [](SceneObject& parent)
{
    const ui::Panel panel(parent, ui::At(0, -2, 900, 1084));
    const auto popup = panel.Add<EggInfoPopup>();
    popup->_inputGroup = panel.Add<UiGroup>();

    for (const auto petEggType : {PetEggTypes::Bronze, PetEggTypes::Silver, PetEggTypes::Gold})
        popup->_eggInfoRectTransforms[petEggType] = AddEggInfo(panel, petEggType);
    AddHeader(panel, *popup);
    AddCloseButton(panel, popup);
    AddBuyButton(panel, popup);
    return popup;
}};
