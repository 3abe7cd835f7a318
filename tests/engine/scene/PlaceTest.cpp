/*
 * Checks how local and world places of scene objects relate, first below turned and scaled
 * parents, then for rectangles held by anchors. The rectangle tests hang a canvas below the root
 * and take its size, and in one of them its place in the world, from a Sheet. The canvas is handed
 * pointers to that Sheet, so the Sheet is declared first. Computed coordinates go through
 * ExpectNear, as turns and scales leave rounding errors.
 */
#include "engine/scene/UiRect.h"
#include "engine/testing/EngineFixture.h"

namespace
{
// The limit holds for the distance as a whole, not per axis. A Vector2 converts on the way in, so
// one check serves sizes and flat positions too.
void ExpectNear(Vector3 actual, Vector3 expected, const char* what)
{
    EXPECT_LT(Distance(actual, expected), 1e-3f)
        << what << ": " << actual.x << ", " << actual.y << ", " << actual.z << " instead of " << expected.x << ", "
        << expected.y << ", " << expected.z;
}

class PlaceTest : public EngineFixture
{
protected:
    SceneObject& AddRect(SceneObject& parent, Vector2 size)
    {
        SceneObject& object = parent.AddChild("rect");
        object.Add<UiRect>()->SetSizeDelta(size);
        return object;
    }
};

// A canvas of 1000 by 2000 units, each 0.01 long in the world, centred on (10, 0). It spans (5,
// -10) to (15, 10), from which the expected corners follow.
struct Sheet : WorldPlace, RectSource
{
    Matrix WorldMatrix() const override { return Matrix::FromPlace({10, 0}, {}, {0.01f, 0.01f, 1}); }
    Vector2 RootSize() const override { return {1000, 2000}; }
};
} // namespace

TEST_F(PlaceTest, IsRightBelowTurnedAndScaledParents)
{
    SceneObject& table = Scenes::Root().AddChild("table");
    table.SetLocalPosition({10, 5});
    table.SetLocalAngles({0, 0, 90});
    table.SetLocalScale(2);
    SceneObject& card = table.AddChild("card");
    card.SetLocalPosition({1, 0});
    // Scaled by 2, turned by 90 degrees, then moved: (1, 0) becomes (2, 0), (0, 2) and at last
    // (10, 7).
    ExpectNear(card.Position(), {10, 7}, "position");

    card.SetPosition({0, 0, 4});
    ExpectNear(card.Position(), {0, 0, 4}, "set position");
    card.SetAngles({0, 0, 30});
    ExpectNear(card.Angles(), {0, 0, 30}, "set angles");
    // 30 in the world less the table's 90.
    ExpectNear(card.LocalAngles(), {0, 0, -60}, "local angles");
    ExpectNear(card.Scale(), {2, 2, 2}, "scale");

    SceneObject& pile = Scenes::Root().AddChild("pile");
    pile.SetLocalAngles({0, 0, 45});
    card.SetParent(pile);
    ExpectNear(card.Position(), {0, 0, 4}, "kept position");
    ExpectNear(card.Angles(), {0, 0, 30}, "kept angles");
    // The factor 2 came from the table. The pile has scale 1, so the card's own scale must rise
    // from 1 to 2 to keep its looks.
    ExpectNear(card.LocalScale(), {2, 2, 2}, "kept scale");

    card.SetLocalPosition({3, 4});
    // With false the local values stay and the world place may jump; without it, as above, the
    // world place stays.
    card.SetParent(table, false);
    ExpectNear(card.LocalPosition(), {3, 4}, "local place");
}

TEST_F(PlaceTest, FullTurnsOutliveAChangeOfParent)
{
    SceneObject& wheel = Scenes::Root().AddChild("wheel");
    wheel.SetLocalAngles({0, 0, 750});
    wheel.SetParent(Scenes::Root().AddChild("cart"));
    // 750 is two full turns and 30 degrees. An angle worked out from a rotation would have lost
    // the turns.
    EXPECT_EQ(wheel.LocalAngles().z, 750);
}

TEST_F(PlaceTest, ChildrenKeepTheirOrder)
{
    SceneObject& hand = Scenes::Root().AddChild("hand");
    SceneObject& a = hand.AddChild("a");
    SceneObject& b = hand.AddChild("b");
    SceneObject& c = hand.AddChild("c");
    const auto order = [&]
    {
        std::string names;
        for (const auto& child : hand.Children())
            names += child->Name();
        return names;
    };
    c.SetAsFirstSibling();
    EXPECT_EQ(order(), "cab");
    c.SetSiblingIndex(1);
    EXPECT_EQ(order(), "acb");
    // An index past the end means the last place.
    a.SetSiblingIndex(99);
    EXPECT_EQ(order(), "cba");
    b.Destroy();
    EXPECT_EQ(order(), "ca") << "at once";
    // The indices close up: a was at 2 before b went.
    EXPECT_EQ(a.SiblingIndex(), 1);

    // The hand below its own child would be a loop, so the call reports an error and the parent
    // stays.
    ExpectError("can't hang below");
    hand.SetParent(a);
    EXPECT_EQ(&*hand.Parent(), &Scenes::Root());
}

TEST_F(PlaceTest, RectanglesFollowTheirAnchors)
{
    const Sheet sheet;
    SceneObject& canvas = AddRect(Scenes::Root(), {});
    canvas.SetWorldPlace(&sheet);
    canvas.Rectangle()->SetRootSource(&sheet);

    UiRect& bar = *AddRect(canvas, {100, 50}).Rectangle();
    // Upper left, worked through: the anchor lies at (-500, 1000) from the canvas's middle, the
    // position puts the pivot at (-480, 970), and the lower edge is 50 further down at 920. Times
    // 0.01 and 10 to the right, that is (5.2, 9.2). Where anchors are apart, sizeDelta adds to
    // their span: 1000 - 40 = 960 for the bottom bar.
    const struct
    {
        const char* name;
        Vector2 anchorMin, anchorMax, pivot, position, sizeDelta;
        Vector2 size, localPosition, lowerLeft; // lower left in the world
    } cases[] = {
        {"centred", {.5f, .5f}, {.5f, .5f}, {.5f, .5f}, {0, 0}, {100, 50}, {100, 50}, {0, 0}, {9.5f, -.25f}},
        {"upper left", {0, 1}, {0, 1}, {0, 1}, {20, -30}, {100, 50}, {100, 50}, {-480, 970}, {5.2f, 9.2f}},
        {"bottom bar", {0, 0}, {1, 0}, {.5f, 0}, {0, 10}, {-40, 50}, {960, 50}, {0, -990}, {5.2f, -9.9f}},
        {"stretched", {0, 0}, {1, 1}, {.5f, .5f}, {0, 0}, {0, 0}, {1000, 2000}, {0, 0}, {5, -10}},
    };
    for (const auto& c : cases)
    {
        SCOPED_TRACE(c.name);
        // One bar serves all cases, and each round leaves it resized and moved, so everything is
        // set anew.
        bar.SetAnchors(c.anchorMin, c.anchorMax);
        bar.SetPivot(c.pivot);
        bar.SetAnchoredPosition(c.position);
        bar.SetSizeDelta(c.sizeDelta);
        ExpectNear(bar.Size(), c.size, "size");
        ExpectNear(bar.Object().LocalPosition(), c.localPosition, "local position");
        ExpectNear(bar.WorldCorners()[0], c.lowerLeft, "lower left corner");
        EXPECT_TRUE(bar.ContainsWorldPoint(c.lowerLeft + Vector2{.1f, .1f}));
        EXPECT_FALSE(bar.ContainsWorldPoint(c.lowerLeft - Vector2{.1f, .1f}));

        const Vector2 min = bar.OffsetMin();
        const Vector2 max = bar.OffsetMax();
        bar.SetOffsets(min, max);
        ExpectNear(bar.AnchoredPosition(), c.position, "offsets give the same position");
        bar.MovePivot({.3f, .8f});
        ExpectNear(bar.WorldCorners()[0], c.lowerLeft, "a moved pivot leaves the corners where they are");
        bar.MovePivot(c.pivot);
        // In the stretched case the anchors alone span 1000 by 2000, so this size takes a negative
        // sizeDelta.
        bar.SetSize({200, 60});
        ExpectNear(bar.Size(), {200, 60}, "set size");
        bar.Object().SetPosition({10, 1});
        ExpectNear(bar.Object().Position(), {10, 1}, "set world position");
    }
}

TEST_F(PlaceTest, OffsetsAreMarginsFromTheAnchors)
{
    const Sheet sheet;
    SceneObject& canvas = AddRect(Scenes::Root(), {});
    // Without a world place the corners come out in canvas units around the origin.
    canvas.Rectangle()->SetRootSource(&sheet);
    UiRect& page = *AddRect(canvas, {}).Rectangle();
    page.SetAnchors({0, 0}, {1, 1});
    // Off centre, to show that the margins do not depend on the pivot.
    page.SetPivot({0.2f, 0.7f});
    page.SetOffsets({10, 20}, {-30, -40});
    // 1000 - 10 - 30 by 2000 - 20 - 40. The upper right margins are negative because they point
    // inwards.
    ExpectNear(page.Size(), {960, 1940}, "size");
    ExpectNear(page.WorldCorners()[0], {-490, -980}, "lower left corner");
}
