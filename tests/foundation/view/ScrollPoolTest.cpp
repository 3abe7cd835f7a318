/*
 * Checks a vertical list that shows many entries with a fixed handful of row objects. While the
 * content scrolls, the pool gives items that have left the window a new index, and the tests
 * collect these indices to see which entries are there. The fixture sets up the view, the content
 * and the pool; a test may still change the layout fields, but does so before calling Setup.
 */
#include "engine/testing/UiFixture.h"
#include "foundation/view/KivoVerticalScrollRectPoolController.h"

namespace
{
class Item : public Component, public IKivoScrollPoolItem
{
public:
    void Setup(int index) override { Index = index; }
    // -1 marks an item that has not been set up, so it cannot be mistaken for the first entry.
    int Index = -1;
};

const Template ItemTemplate{"ScrollPoolTestItem",
                            [](SceneObject& parent)
                            {
                                SceneObject& object = parent.AddChild("Item");
                                object.Add<UiRect>()->SetAnchors({0.5f, 1}, {0.5f, 1});
                                return object.Add<Item>();
                            }};

// A window of 1000 over rows that are 100 high.
class ScrollPoolTest : public UiFixture
{
protected:
    void SetUp() override
    {
        UiFixture::SetUp();
        const auto camera = Scenes::Root().AddChild("Camera").Add<Camera>();
        const auto canvas = ui::Canvas(Scenes::Root(), "Canvas", camera);
        SceneObject& view = canvas->Object().AddChild("View");
        view.Add<UiRect>()->SetSize({800, 1000});
        const auto content = view.AddChild("Content").Add<UiRect>();
        // Content hangs from the top edge with its pivot there, so AnchoredPosition().y is the
        // distance scrolled down from the start.
        content->SetAnchors({0, 1}, {1, 1});
        content->SetPivot({0.5f, 1});
        _view = view.Add<ScrollView>();
        _view->Content = content;

        _pool = view.Add<KivoVerticalScrollRectPoolController>();
        _pool->_scrollRect = _view;
        _pool->_scrollItemPrefab = ItemTemplate;
        _pool->_itemSizePerColumn = 3;
        _pool->_groupBufferSize = 2;
        Frame();
    }

    // A set drops repeated indices, so a size smaller than the number of items reveals an entry
    // that is shown twice.
    std::set<int> Shown() const
    {
        std::set<int> indices;
        for (const auto& item : _view->Content->Object().FindAllInChildren<Item>())
            indices.insert(item->Index);
        return indices;
    }

    // Every item whose row can be seen is there.
    bool IsWindowCovered(int totalRows) const
    {
        const auto shown = Shown();
        // At 250 the first row is 2, and items 6 to 35 are asked for. Above the top the position
        // is negative and counts as row 0; near the end the range stops at the last row.
        const int first = std::max(static_cast<int>(_view->Content->AnchoredPosition().y / 100), 0);
        for (int item = first * 3; item < std::min(first + 10, totalRows) * 3; ++item)
            if (!shown.contains(item))
                return false;
        return true;
    }

    Ref<ScrollView> _view;
    Ref<KivoVerticalScrollRectPoolController> _pool;
};
} // namespace

TEST_F(ScrollPoolTest, AHandfulOfRowsShowsTheWholeList)
{
    _pool->Setup(0, 999);
    Frame();
    const int items = _view->Content->Object().ChildCount();
    // Ten rows fill the window and two spare ones lie on either side: 14 rows of three, 42 items.
    EXPECT_EQ(items, (10 + 2 * 2) * 3);

    // Slow and very fast, down and back up. The number of objects must stay the same throughout,
    // so items are reused and not added.
    for (float speed : {900.0f, 60000.0f, -900.0f, -60000.0f})
        for (int i = 0; i < 60; ++i)
        {
            _view->SetVelocity({0, speed});
            Frame();
            ASSERT_TRUE(IsWindowCovered(333)) << _view->Content->AnchoredPosition().y;
            ASSERT_EQ(_view->Content->Object().ChildCount(), items);
            ASSERT_EQ(Shown().size(), static_cast<size_t>(items)) << "no item twice";
        }

    // With true, group 0 brings the end of the list into view, whose last index is 998. With
    // false, group 100 lies at 100 * 100 from the top.
    _pool->SnapToGroup(0, true);
    EXPECT_TRUE(Shown().contains(998));
    EXPECT_FALSE(Shown().contains(999));
    _pool->SnapToGroup(100, false);
    EXPECT_FLOAT_EQ(_view->Content->AnchoredPosition().y, 10000);
    EXPECT_TRUE(IsWindowCovered(333));
}

TEST_F(ScrollPoolTest, ShortListsHaveNoRowsPastTheirData)
{
    // Scrolling before the first Setup has to be harmless.
    _view->SetVelocity({0, 500});
    Frame(); // nothing to show yet
    _pool->Setup(0, 10);
    // Ten entries make three full rows of three. Entry 9 would stand alone in a fourth row and is
    // not shown.
    EXPECT_EQ(Shown(), (std::set{0, 1, 2, 3, 4, 5, 6, 7, 8}));
    // The first argument lies beyond the empty list, which must still clear the items of the Setup
    // before.
    _pool->Setup(5, 0);
    EXPECT_TRUE(Shown().empty());
}

TEST_F(ScrollPoolTest, EverySecondRowCanRunBackwards)
{
    _pool->_isConsecutiveLayout = true;
    _pool->_itemSizePerColumn = 4;
    _pool->Setup(0, 12);

    // The map sorts by horizontal position, so its values read from left to right whatever the
    // order of the children.
    std::map<float, int> secondRow;
    for (const auto& item : _view->Content->Object().FindAllInChildren<Item>())
        if (item->Index / 4 == 1)
            secondRow[item->Object().Rectangle()->AnchoredPosition().x] = item->Index;
    std::vector<int> fromTheLeft;
    for (const auto& [x, index] : secondRow)
        fromTheLeft.push_back(index);
    // Rows of four put 4 to 7 in the second row, and here they run from right to left.
    EXPECT_EQ(fromTheLeft, (std::vector{7, 6, 5, 4}));
}
