#include "engine/lists/RecycledList.h"

#include "engine/pool/ObjectPool.h"
#include "engine/testing/UiFixture.h"

namespace
{
const Template CellTemplate{"Cell", [](SceneObject& parent) { return ui::Label(parent, ui::Centre(300, 200), "", {}); }};

// A list of 300 x 200 cells, 20 apart, in a view of 960 x 1000: three columns in the middle, and five rows in sight.
class RecycledListTest : public UiFixture, public Referable, public CellSource, public CellData
{
protected:
    void SetUp() override
    {
        UiFixture::SetUp();
        const auto camera = Scenes::Root().AddChild("Camera").Add<Camera>();
        const auto canvas = ui::Canvas(Scenes::Root(), "Canvas", camera);
        _list = ui::LongGrid(canvas, ui::Centre(960, 1000), {300, 200}, {20, 20}, {0, 30, 0, 10});
        _list->SetSources(this, this);
    }

    Ref<SceneObject> GetObject(int index) override
    {
        _asked.push_back(index);
        return &ObjectPool::Take(CellTemplate, _list->Content->Object());
    }
    void ReturnObject(SceneObject& cell) override { ObjectPool::Return(cell); }
    void ProvideData(SceneObject& cell, int index) override { cell.Find<Text>()->SetText(std::to_string(index)); }

    void Show(int count, int from = 0)
    {
        _list->SetTotalCount(count);
        _list->RefillCells(from);
    }

    // What stands in the list, in its order; each cell has to be in its place.
    std::string Shown() const
    {
        std::string shown;
        for (const auto& cell : _list->Content->Object().Children())
        {
            const int index = std::stoi(cell->Find<Text>()->GetText());
            EXPECT_FLOAT_EQ(cell->LocalPosition().x, (index % 3 - 1) * 320.0f);
            EXPECT_FLOAT_EQ(cell->LocalPosition().y, -130 - index / 3 * 220.0f);
            shown += std::to_string(index) + " ";
        }
        return shown;
    }
    float Scrolled() const { return _list->Content->AnchoredPosition().y; }

    Ref<RecycledList> _list;
    std::vector<int> _asked;
};
} // namespace

TEST_F(RecycledListTest, HasOnlyTheCellsInSight)
{
    Show(1000);
    EXPECT_EQ(Shown(), "0 1 2 3 4 5 6 7 8 9 10 11 12 13 14 ");
    EXPECT_FLOAT_EQ(_list->Content->Size().y, 30 + 334 * 220 - 20 + 10);

    _asked.clear();
    _list->Content->SetAnchoredPosition({0, 240}); // The first row has just left, at 230.
    Frame();
    EXPECT_EQ(Shown(), "3 4 5 6 7 8 9 10 11 12 13 14 15 16 17 ");
    EXPECT_EQ(_asked, (std::vector{15, 16, 17}));

    _list->Content->SetAnchoredPosition({0, 0});
    Frame();
    EXPECT_EQ(Shown(), "0 1 2 3 4 5 6 7 8 9 10 11 12 13 14 ");
}

TEST_F(RecycledListTest, GrowsAndShrinksWithoutFillingAnew)
{
    Show(7);
    EXPECT_EQ(Shown(), "0 1 2 3 4 5 6 ");
    _asked.clear();
    _list->SetTotalCount(100);
    Frame();
    EXPECT_EQ(Shown(), "0 1 2 3 4 5 6 7 8 9 10 11 12 13 14 ");
    EXPECT_EQ(_asked.front(), 7);

    _list->SetTotalCount(2);
    Frame();
    EXPECT_EQ(Shown(), "0 1 ");
    _list->ClearCells();
    EXPECT_EQ(Shown(), "");
}

TEST_F(RecycledListTest, FillsAnewWhenItIsSwitchedOnAgain)
{
    Show(4);
    _list->Object().SetActive(false);
    EXPECT_EQ(Shown(), "");
    _asked.clear();
    _list->Object().SetActive(true);
    Frame();
    EXPECT_EQ(Shown(), "0 1 2 3 ");
    EXPECT_EQ(_asked.size(), 4);
}

TEST_F(RecycledListTest, BeginsWhereItIsTold)
{
    const struct { const char* name; int count; int from; float scrolled; } cases[] = {
        {"a row in the middle", 100, 31, 2210},
        {"the last rows fill the view", 22, 20, 30 + 8 * 220 - 20 + 10 - 1000},
        {"all in sight", 9, 8, 0},
        {"beyond the end", 9, 50, 0},
        {"nothing there", 0, 3, 0},
    };
    for (const auto& c : cases)
    {
        Show(c.count, c.from);
        EXPECT_FLOAT_EQ(Scrolled(), c.scrolled) << c.name;
        Frame();
        EXPECT_FLOAT_EQ(Scrolled(), c.scrolled) << c.name;
        Shown();
    }
}

TEST_F(RecycledListTest, ScrollsToACellUntilAFingerCatchesIt)
{
    Show(1000);
    _list->ScrollToCell(300, 0.5f);
    Advance(0.6);
    EXPECT_FLOAT_EQ(Scrolled(), 22010);
    EXPECT_TRUE(Shown().starts_with("300 301 "));

    _list->ScrollToCell(0, 0.5f);
    Advance(0.1);
    PressAt({540, 960});
    const float caught = Scrolled();
    Advance(0.5);
    EXPECT_FLOAT_EQ(Scrolled(), caught);
    EXPECT_GT(caught, 0);
}
