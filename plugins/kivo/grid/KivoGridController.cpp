#include "plugins/kivo/grid/KivoGridController.h"

#include "engine/pool/ObjectPool.h"

void KivoGridController::PrepareGrid(int gridRowCount, int gridColumnCount, Vector3 startPosition,
                                     Vector3 gridNodeScale, Vector3 gridNodeOffset)
{
    GridRowCount = gridRowCount;
    GridColumnCount = gridColumnCount;
    GridNodes.assign(gridRowCount, std::vector<Ref<KivoGridNode>>(gridColumnCount));
    _instantiatedGridNodesList.clear();

    CreateGridNodes(startPosition, gridNodeScale + gridNodeOffset);
    AssignAdjacents();
}

void KivoGridController::CreateGridNodes(Vector3 startPosition, Vector3 distance)
{
    for (int row = 0; row < GridRowCount; ++row)
        for (int column = 0; column < GridColumnCount; ++column)
        {
            const Vector3 position(startPosition.x + distance.x * column, startPosition.y + distance.y * row);
            SceneObject& cell = ObjectPool::Take(_gridNodePrefab, *_container, position);
            cell.SetLocalScale(1);

            const auto node = cell.FindInChildren<KivoGridNode>();
            node->PrepareGridNode({column, row});
            GridNodes[row][column] = node;
            _instantiatedGridNodesList.push_back(node);
        }
}

void KivoGridController::AssignAdjacents()
{
    for (const auto& node : _instantiatedGridNodesList)
    {
        const auto [column, row] = node->GridPoint;
        const KivoGridPoint neighbours[] = {{column - 1, row}, {column, row + 1}, {column + 1, row}, {column, row - 1}};
        for (KivoGridPoint neighbour : neighbours)
            if (auto adjacent = GetGridNodeFromGridPoint(neighbour))
                node->AddAdjacent(adjacent);
    }
}

void KivoGridController::DestroyGrid()
{
    for (const auto& node : _instantiatedGridNodesList)
        if (node)
            node->DestroyGridNode();
    _instantiatedGridNodesList.clear();
}

Ref<KivoGridNode> KivoGridController::GetGridNodeFromGridPoint(KivoGridPoint gridPoint) const
{
    const auto [column, row] = gridPoint;
    const int rows = static_cast<int>(GridNodes.size());
    const int columns = rows > 0 ? static_cast<int>(GridNodes[0].size()) : 0;
    const bool isInside = row >= 0 && row < rows && column >= 0 && column < columns;
    return isInside ? GridNodes[row][column] : nullptr;
}
