#include "engine/testing/UiFixture.h"

namespace
{
class LayoutTest : public UiFixture
{
protected:
    void SetUp() override
    {
        UiFixture::SetUp();
        const auto camera = Scenes::Root().AddChild("Camera").Add<Camera>();
        _canvas = ui::Canvas(Scenes::Root(), "Canvas", camera);
    }

    // From the group's upper left corner to the element's, y down.
    static Vector2 CornerOf(const Ref<UiRect>& element)
    {
        const UiRect& group = *element->Object().Parent()->Rectangle();
        const Vector2 place = element->Object().LocalPosition().XY();
        return {place.x + element->LocalRect().min.x - group.LocalRect().min.x,
                group.LocalRect().max.y - place.y - element->LocalRect().max.y};
    }

    Ref<Canvas> _canvas;
};
} // namespace

TEST_F(LayoutTest, AGridFillsItsRowsWithWhatIsShown)
{
    const auto box = ui::Box(_canvas, ui::Centre(350, 10));
    const auto grid = box->Object().Add<GridLayout>();
    grid->CellSize = {100, 50};
    grid->Spacing = {10, 20};
    grid->Padding = {0, 5, 0, 7};

    std::vector<Ref<UiRect>> cells;
    for (int i = 0; i < 6; ++i)
        cells.push_back(ui::Box(box, i % 2 ? ui::TopLeft(0, 0) : ui::Centre()));
    cells[1]->Object().SetActive(false);
    grid->LayOutNow();

    const struct { int cell; Vector2 corner; } cases[] = {{0, {15, 5}}, {2, {125, 5}}, {3, {235, 5}}, {4, {15, 75}}, {5, {125, 75}}};
    for (const auto& c : cases)
    {
        EXPECT_FLOAT_EQ(CornerOf(cells[c.cell]).x, c.corner.x) << c.cell;
        EXPECT_FLOAT_EQ(CornerOf(cells[c.cell]).y, c.corner.y) << c.cell;
    }
    EXPECT_EQ(box->Size(), Vector2(350, 5 + 50 + 20 + 50 + 7));
}

TEST_F(LayoutTest, SizesGrowFromTheInsideOut)
{
    const auto outer = ui::Box(_canvas, ui::Top(0, 600, 0));
    outer->Object().Add<VerticalLayout>()->Spacing.y = 10;
    const auto inner = ui::Box(outer, ui::Centre(0, 0));
    inner->Object().Add<VerticalLayout>()->Padding = 20;
    const auto text = ui::Label(inner, ui::Centre(0, 0), "Hello", {});
    text->Object().Add<TextFit>();
    const auto last = ui::Box(outer, ui::Centre(0, 100));
    Frame();

    const float letters = text->PreferredSize().y;
    EXPECT_GT(letters, 30);
    EXPECT_NEAR(CornerOf(last).y, letters + 40 + 10, 1.01f);
    EXPECT_FLOAT_EQ(inner->Size().x, 600);

    text->SetText("Hello\nagain");
    Frame();
    EXPECT_NEAR(CornerOf(last).y, text->PreferredSize().y + 40 + 10, 1.01f);
}
