#include "foundation/ui/WholeScreenImage.h"
#include "foundation/ui/kit/Spinner.h"
#include "pets/inventory/page/PetInventoryPage.h"

namespace
{
constexpr float BarHeight = 196;
constexpr Color BarColor = Color::FromHex(0x2A958B);

void AddBar(const ui::Area& screen, const Ref<PetInventoryPage>& page)
{
    const ui::Area bar(screen.Image(ui::Top(0, 0, BarHeight).Wide(), "pet_inventory/top_bar"));
    ui::Block(bar, ui::Top(-400, 0, 400).Wide(), BarColor); // up to the edge of screens with a notch

    const auto grid = page->_petGrid;
    grid->_totalPetsCountText = bar.Label(ui::TopLeft(52, 38, 540, 120), TextStyle::Title, "", 92);
    grid->_totalPetsCountText->AlignX = Align::Left;
    grid->_sortModeButton =
        bar.Button(ui::TopRight(188, 38, 268, 122), "button_blue", "", [grid] { grid->ChangeSortMode(); });
    grid->_sortModeButton->Label->Size = 62;
    const auto onClose = [page] { page->OnCloseButtonClicked(); };
    page->_closeButton = bar.SpriteButton(ui::TopRight(52, 44, 100, 116), "close", onClose);
}
} // namespace

const Template PetInventoryPageTemplate{"PetInventoryPage", [](SceneObject& parent)
{
    const ui::Area screen(ui::Box(parent, ui::Fill(), "PetInventoryPage"));
    const auto page = screen.Add<PetInventoryPage>();
    ui::WholeScreenImage(screen, "pet_widgets/pets_ground");

    const auto list = ui::LongGrid(screen, ui::Fill({0, BarHeight, 0, 0}), {304, 374}, {32, 22}, {20, 40, 20, 40});
    list->Overhang = 30; // ears, and the frame of the equipped pet
    page->_petGrid = list->Object().Add<PetGrid>();
    page->_petGrid->_listView = list;
    page->_petGrid->_preloader = &ui::Spinner(screen, ui::Centre())->Object();
    AddBar(screen, page);
    return page;
}};
