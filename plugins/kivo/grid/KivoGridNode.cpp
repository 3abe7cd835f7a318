#include "plugins/kivo/grid/KivoGridNode.h"

#include <algorithm>

#include "engine/pool/ObjectPool.h"
#include "engine/render/SpriteView.h"

void KivoGridNode::InitializeVariables()
{
    ResetGridNodeParameters();
    IsBlocked = false;
    _adjacents.clear();
    _isDestroyed = false;
}

void KivoGridNode::PrepareGridNode(KivoGridPoint gridPoint)
{
    InitializeVariables();
    GridPoint = gridPoint;
}

void KivoGridNode::ResetGridNodeParameters()
{
    GCost = 0;
    HCost = 0;
    ExtraCost = 0;
    ParentGridNode = nullptr;
}

void KivoGridNode::SetAdjacents(std::vector<Ref<KivoGridNode>> adjacents)
{
    _adjacents.clear();
    for (const auto& node : adjacents)
        AddAdjacent(node);
}

void KivoGridNode::AddAdjacent(Ref<KivoGridNode> adjacentGridNode)
{
    if (std::ranges::find(_adjacents, adjacentGridNode) == _adjacents.end())
        _adjacents.push_back(adjacentGridNode);
}

void KivoGridNode::SetColor(Color c)
{
    if (auto sprite = Object().FindInChildren<SpriteView>())
        sprite->SetColor(c);
}

void KivoGridNode::DestroyGridNode()
{
    if (_isDestroyed)
        return;
    _isDestroyed = true;
    ObjectPool::Return(Object());
}
