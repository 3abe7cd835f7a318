#pragma once
#include <vector>

#include "engine/lists/ScrollView.h"
#include "engine/scene/Template.h"

// What the template of a list's item carries.
class IKivoScrollPoolItem
{
public:
    virtual ~IKivoScrollPoolItem() = default;
    virtual void Setup(int index) = 0; // show this item of the data
};

// Unused: a long list of which only the rows near the window exist. Those that leave it are set up again as
// the ones that come. Content and items hang at the top.
class KivoVerticalScrollRectPoolController : public Component
{
public:
    // Set by the scene.
    Ref<ScrollView> _scrollRect;
    Template _scrollItemPrefab;
    Vector2 _itemSize{100, 100};
    Vector2 _itemSpacing;
    int _itemSizePerColumn = 1;       // items in a row
    int _groupBufferSize = 1;         // rows kept above and below the window
    int _groupShowOffset = 0;         // rows shown above the one to open at
    bool _isConsecutiveLayout = false; // every second row runs from right to left
    float _topPadding = 0;
    float _bottomPadding = 0;
    float _leftPadding = 0;

    void Setup(int itemStartIndex, int totalItemSize); // only whole rows are shown
    void Clear();
    void SnapToGroup(int groupSnapIndex, bool snapToBottom);

    float GetTotalItemHeight() const { return _itemSize.y + _itemSpacing.y; }
    float GetTotalItemWidth() const { return _itemSize.x + _itemSpacing.x; }

protected:
    void OnStart() override;

private:
    struct Row
    {
        int index = -1;
        std::vector<Ref<UiRect>> items;
    };

    float ViewHeight() const;
    int FirstGroupToShow() const;
    void UpdateContent();
    void CreateRow();
    void ShowGroup(Row& row, int groupIndex);
    Vector2 ItemPosition(const UiRect& item, int groupIndex, int column) const;

    int _totalGroupSize = 0;
    std::vector<Row> _rows; // group g is shown by row g % size
};
