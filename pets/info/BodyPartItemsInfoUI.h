#pragma once
#include <vector>

#include "engine/scene/Template.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"

// A row about one item of a pet.
class BodyPartItemInfoUI : public Component
{
public:
    // Set by the template.
    Ref<Image> _bodyPartItemBackgroundImage;
    Ref<Image> _bodyPartItemImage;
    Ref<Text> _bodyPartItemNameText;
    Ref<Text> _bodyPartItemRarityTitleText;
};

// Unused: a list of a pet's items, under the name of its rarity.
class BodyPartItemsInfoUI : public Component
{
public:
    // Set by the template.
    Ref<Text> _petRarityTitleText;
    Template _bodyPartItemInfoUIPrefab;
    Ref<SceneObject> _bodyPartItemInfoUIContainer;

    void AddBodyPartItemInfoUI(Sprite sprite, const std::string& name, const std::string& rarityTitle);
    void RemoveBodyPartItemInfoUI(const Ref<BodyPartItemInfoUI>& item); // forgets the row; it stays on the screen
    void DestroyAllBodyPartItemInfoUIs();

    void SetPetRarityTitleText(const std::string& text) { _petRarityTitleText->SetText(text); }
    void SetPetRarityTitleTextColor(Color color) { _petRarityTitleText->SetColor(color); }

private:
    std::vector<Ref<BodyPartItemInfoUI>> _spawnedBodyPartItemInfoUIList;
};
