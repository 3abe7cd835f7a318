#include "pets/info/BodyPartItemsInfoUI.h"

void BodyPartItemsInfoUI::AddBodyPartItemInfoUI(Sprite sprite, const std::string& name, const std::string& rarityTitle)
{
    const auto item = Build<BodyPartItemInfoUI>(_bodyPartItemInfoUIPrefab, *_bodyPartItemInfoUIContainer);
    item->_bodyPartItemImage->SetSprite(sprite);
    item->_bodyPartItemNameText->SetText(name);
    item->_bodyPartItemRarityTitleText->SetText(rarityTitle);
    item->_bodyPartItemNameText->Object().SetActive(true);
    item->_bodyPartItemRarityTitleText->Object().SetActive(true);
    _spawnedBodyPartItemInfoUIList.push_back(item);
}

void BodyPartItemsInfoUI::RemoveBodyPartItemInfoUI(const Ref<BodyPartItemInfoUI>& item)
{
    std::erase(_spawnedBodyPartItemInfoUIList, item);
}

void BodyPartItemsInfoUI::DestroyAllBodyPartItemInfoUIs()
{
    for (const auto& item : std::exchange(_spawnedBodyPartItemInfoUIList, {}))
        if (item)
            item->Object().Destroy();
}
