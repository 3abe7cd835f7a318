#include "minigames/frame/bars/CollectItemController.h"

#include "engine/render/Sorting.h"

void CollectItemController::SetSortingLayerName(const std::string& sortingLayerName)
{
    SetSortingLayerID(SortingLayers::Find(sortingLayerName));
}

void CollectItemController::SetSortingLayerID(int sortingLayerId)
{
    for (const auto& sprite : _spriteRenderers)
        if (sprite)
            sprite->SetSortingLayer(sortingLayerId);
}

int CollectItemController::GetSortingLayerID() const
{
    return _spriteRenderers.empty() ? 0 : _spriteRenderers.front()->SortingLayer();
}

void CollectItemController::SetFirstSpriteRendererSprite(Sprite sprite)
{
    if (!_spriteRenderers.empty())
        _spriteRenderers.front()->SetSprite(sprite);
}
