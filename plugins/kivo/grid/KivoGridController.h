#pragma once
#include <vector>

#include "engine/scene/Template.h"
#include "plugins/kivo/grid/KivoGridNode.h"

// Lays out a board of cells from the pool and links each to its four neighbours. Row 0 lies lowest,
// column 0 leftmost.
class KivoGridController : public Component
{
public:
    // Set by the scene.
    Ref<SceneObject> _container;
    Template _gridNodePrefab;

    int GridRowCount = 0;
    int GridColumnCount = 0;
    std::vector<std::vector<Ref<KivoGridNode>>> GridNodes; // [row][column]

    // Scale and offset together are the distance from cell to cell. A grid that is still there has to
    // be destroyed first.
    void PrepareGrid(int gridRowCount, int gridColumnCount, Vector3 startPosition, Vector3 gridNodeScale,
                     Vector3 gridNodeOffset);
    void DestroyGrid();

    Ref<KivoGridNode> GetGridNodeFromGridPoint(KivoGridPoint gridPoint) const; // empty outside the grid

private:
    void CreateGridNodes(Vector3 startPosition, Vector3 distance);
    void AssignAdjacents();

    std::vector<Ref<KivoGridNode>> _instantiatedGridNodesList;
};
