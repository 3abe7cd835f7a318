#pragma once
#include <vector>

#include "engine/core/Color.h"
#include "engine/scene/Component.h"
#include "plugins/kivo/grid/KivoGridPoint.h"

// A cell of a grid.
class KivoGridNode : public Component
{
public:
    bool IsBlocked = false; // taken, as its game sees it
    KivoGridPoint GridPoint;

    // For a search of the shortest path.
    int GCost = 0;
    int HCost = 0;
    int ExtraCost = 0;
    int FCost() const { return GCost + HCost; }
    Ref<KivoGridNode> ParentGridNode;

    void InitializeVariables();
    void PrepareGridNode(KivoGridPoint gridPoint);
    void ResetGridNodeParameters();

    // The neighbours, each once, in the order in which they were added.
    const std::vector<Ref<KivoGridNode>>& GetAdjacents() const { return _adjacents; }
    void SetAdjacents(std::vector<Ref<KivoGridNode>> adjacents);
    void AddAdjacent(Ref<KivoGridNode> adjacentGridNode);

    void SetColor(Color c);

    // Back to the pool, once.
    void DestroyGridNode();

private:
    std::vector<Ref<KivoGridNode>> _adjacents;
    bool _isDestroyed = false;
};
