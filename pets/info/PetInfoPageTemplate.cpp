#include "foundation/ui/WholeScreenImage.h"
#include "foundation/ui/kit/Palette.h"
#include "foundation/ui/kit/Panel.h"
#include "foundation/ui/kit/Spinner.h"
#include "pets/info/PetInfoPage.h"
#include "pets/view/PetTemplates.h"

namespace
{
constexpr Color SignColor = Color::FromHex(0x4A4880);

void AddPetOnCushion(const ui::Area& middle, const Ref<PetInfoPage>& page)
{
    middle.Image(ui::At(0, 210, 1250, 1250), "pet_widgets/pet_light")->SetColor(Color::White().WithAlpha(0.5f));
    middle.Image(ui::At(0, -19, 627, 200), "pet_widgets/cushion");
    const auto pet = AddAnimatedPet(middle.Object(), "Pet");
    pet->Object().SetLocalPosition({-12, 193});
    pet->Object().SetLocalScale(58);
    page->_petInventoryPetController = pet;
}

Ref<Text> AddColorBox(const ui::Area& panel, float x)
{
    const ui::Area box(panel.Image(ui::TopLeft(x, 86), "pet_info/box_colour"));
    box.Image(ui::At(-165, -2, 62, 62), "pet_info/sign_colour")->SetColor(SignColor);
    return box.Label(ui::At(29, -2, 300), TextStyle::Title, "", 58);
}

PetInfoPage::ItemBox AddItemBox(const ui::Area& panel, int column, int row, const char* sign)
{
    const ui::Area box(panel.Image(ui::TopLeft(28 + 244.5f * column, 200 + 166.0f * row), "pet_info/box_common"));
    box.Image(ui::At(0, 29, 72, 72), sign)->SetColor(SignColor);
    return {box.Object().Find<Image>(), box.Label(ui::At(0, -41), TextStyle::Title, "", 40)};
}

void AddItems(const ui::Area& middle, const Ref<PetInfoPage>& page)
{
    const ui::Panel panel(middle, ui::At(0, -429, 1016, 546));
    page->_mainColorText = AddColorBox(panel, 28);
    page->_secondaryColorText = AddColorBox(panel, 518);
    page->_bodyBox = AddItemBox(panel, 0, 0, "pet_info/sign_body");
    page->_patternBox = AddItemBox(panel, 1, 0, "pet_info/sign_pattern");
    page->_hairBox = AddItemBox(panel, 2, 0, "pet_info/sign_hair");
    page->_earBox = AddItemBox(panel, 3, 0, "pet_info/sign_ear");
    page->_eyeBox = AddItemBox(panel, 0, 1, "pet_info/sign_eye");
    page->_footBox = AddItemBox(panel, 1, 1, "pet_info/sign_foot");
    page->_mouthBox = AddItemBox(panel, 2, 1, "pet_info/sign_mouth");
    page->_tailBox = AddItemBox(panel, 3, 1, "pet_info/sign_tail");
}

void AddUseButtons(const ui::Area& middle, const Ref<PetInfoPage>& page)
{
    const ui::Place place = ui::At(0, -814, 540, 156);
    page->_useButton = middle.Button(place, "button_green", "Use", [page] { page->OnUseButtonClicked(); });
    page->_useButton->Label->Size = 104;
    page->_preloader = ui::ButtonSpinner(page->_useButton);

    const auto active = middle.Button(place, "button_grey", {"", "sign_check"}, {});
    active->SetInteractable(false);
    page->_activeButton = &active->Object();
}
} // namespace

const Template PetInfoPageTemplate{"PetInfoPage", [](SceneObject& parent)
{
    const ui::Area screen(ui::Box(parent, ui::Fill(), "PetInfoPage"));
    const auto page = screen.Add<PetInfoPage>();
    ui::WholeScreenImage(screen, "pet_widgets/pets_ground");

    const ui::Area middle(screen.Box(ui::Centre(1080, 1920), "Middle"));
    AddPetOnCushion(middle, page);
    page->_crest = ui::PetCrest(middle);
    AddItems(middle, page);
    const auto name = ui::PetNameField(middle, ui::At(0, -158, 640, 116), page);
    const auto waiting = ui::Spinner(name, ui::At(266, 0, 72, 72));
    waiting->SetColor(Palette::Ink);
    waiting->Object().SetActive(false);
    page->_changeNamePreloader = &waiting->Object();
    AddUseButtons(middle, page);

    screen.SpriteButton(ui::TopRight(40, 48, 100, 116), "close", [page] { page->OnCloseButtonClicked(); });
    return page;
}};
