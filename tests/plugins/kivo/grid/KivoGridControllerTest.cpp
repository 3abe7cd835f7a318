#include "plugins/kivo/grid/KivoGridController.h"

#include "engine/scene/World.h"
#include "engine/testing/EngineFixture.h"

namespace
{
const Template Cell{"GridTestCell", [](SceneObject& parent) { return parent.AddChild("Cell").Add<KivoGridNode>(); }};

class KivoGridControllerTest : public EngineFixture
{
protected:
    void SetUp() override
    {
        EngineFixture::SetUp();
        _grid = Scenes::Root().AddChild("Grid").Add<KivoGridController>();
        _grid->_container = &_grid->Object();
        _grid->_gridNodePrefab = Cell;
    }

    std::vector<KivoGridPoint> NeighboursOf(KivoGridPoint point) const
    {
        std::vector<KivoGridPoint> points;
        for (const auto& node : _grid->GetGridNodeFromGridPoint(point)->GetAdjacents())
            points.push_back(node->GridPoint);
        return points;
    }

    Ref<KivoGridController> _grid;
};
} // namespace

TEST_F(KivoGridControllerTest, LaysOutCellsAndLinksNeighbours)
{
    using Points = std::vector<KivoGridPoint>;
    _grid->PrepareGrid(9, 9, {-4, -4}, {1, 1}, {0.1f, 0.1f});
    EXPECT_EQ(NeighboursOf({4, 4}), (Points{{3, 4}, {4, 5}, {5, 4}, {4, 3}}));
    EXPECT_EQ(NeighboursOf({0, 0}), (Points{{0, 1}, {1, 0}}));

    const Vector3 place = _grid->GetGridNodeFromGridPoint({2, 3})->Object().Position();
    EXPECT_NEAR(place.x, -1.8f, 1e-5);
    EXPECT_NEAR(place.y, -0.7f, 1e-5);
    for (KivoGridPoint outside : {KivoGridPoint{-1, 0}, {9, 0}, {0, 9}, {0, -1}})
        EXPECT_FALSE(_grid->GetGridNodeFromGridPoint(outside));
}

TEST_F(KivoGridControllerTest, ReturnsEachCellOnce)
{
    _grid->PrepareGrid(9, 9, {}, {1, 1}, {});
    const auto node = _grid->GetGridNodeFromGridPoint({4, 4});
    int returned = 0;
    World::ReturnedToPool().Subscribe(&*_grid, [&](SceneObject&) { ++returned; });
    _grid->DestroyGrid();
    _grid->DestroyGrid();
    node->DestroyGridNode();
    EXPECT_EQ(returned, 81);

    _grid->PrepareGrid(1, 1, {}, {1, 1}, {});
    EXPECT_TRUE(NeighboursOf({0, 0}).empty());
}
