#pragma once
#include <string>
#include <vector>

#include "engine/ui/Image.h"

// What flies from the board into a bar.
class CollectItemController : public Component
{
public:
    // Set by the template.
    std::vector<Ref<Image>> _spriteRenderers;

    void SetSortingLayerName(const std::string& sortingLayerName);
    void SetSortingLayerID(int sortingLayerId);
    int GetSortingLayerID() const; // of the first one
    void SetFirstSpriteRendererSprite(Sprite sprite);
};
