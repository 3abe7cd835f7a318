/*
 * Reuses a small ring of item rows while a long list scrolls. Setup sizes the content for all
 * whole rows, builds enough rows for the window plus a buffer, and snaps to the opening place.
 * After that, each scroll event runs UpdateContent, which has ShowGroup refill the rows whose
 * group has changed. A group is one line of items across the list.
 */
#include "foundation/view/KivoVerticalScrollRectPoolController.h"

#include <algorithm>
#include <cmath>

void KivoVerticalScrollRectPoolController::OnStart()
{
    _scrollRect->Scrolled().Subscribe(this, [this](Vector2) { UpdateContent(); });
}

void KivoVerticalScrollRectPoolController::Setup(int itemStartIndex, int totalItemSize)
{
    Clear();
    if (_itemSizePerColumn <= 0)
        return;

    _totalGroupSize = totalItemSize / _itemSizePerColumn;
    UiRect& content = *_scrollRect->Content;
    content.SetSize({content.Size().x, GetTotalItemHeight() * _totalGroupSize + _topPadding + _bottomPadding});

    // A window 1000 high with items of 100 needs 10 rows, or 12 with a buffer of 1 on both sides;
    // short lists get no more rows than groups.
    const float visibleGroupSize = std::ceil(ViewHeight() / GetTotalItemHeight());
    const int rowCount = std::min(static_cast<int>(visibleGroupSize) + 2 * _groupBufferSize, _totalGroupSize);
    for (int i = 0; i < rowCount; ++i)
        CreateRow();

    const int startGroup = itemStartIndex / _itemSizePerColumn - _groupShowOffset;
    // Opening within the last three groups goes to the very bottom instead.
    SnapToGroup(startGroup, startGroup >= _totalGroupSize - 3);
}

void KivoVerticalScrollRectPoolController::CreateRow()
{
    Row& row = _rows.emplace_back();
    for (int column = 0; column < _itemSizePerColumn; ++column)
    {
        SceneObject& item = Build(_scrollItemPrefab, _scrollRect->Content->Object());
        item.SetActive(true);
        row.items.push_back(item.Rectangle());
    }
}

void KivoVerticalScrollRectPoolController::Clear()
{
    for (const Row& row : _rows)
        for (const auto& item : row.items)
            if (item)
                item->Object().Destroy();
    _rows.clear();
}

void KivoVerticalScrollRectPoolController::SnapToGroup(int groupSnapIndex, bool snapToBottom)
{
    UiRect& content = *_scrollRect->Content;
    const float longestWay = std::max(content.Size().y - ViewHeight(), 0.0f);
    const float way = snapToBottom ? longestWay : std::clamp(GetTotalItemHeight() * groupSnapIndex, 0.0f, longestWay);
    content.SetAnchoredPosition({content.AnchoredPosition().x, way});
    UpdateContent();
}

float KivoVerticalScrollRectPoolController::ViewHeight() const
{
    return _scrollRect->Object().Rectangle()->Size().y;
}

int KivoVerticalScrollRectPoolController::FirstGroupToShow() const
{
    const float firstVisible = std::floor(_scrollRect->Content->AnchoredPosition().y / GetTotalItemHeight());
    // Setup builds at most one row per group, so this is not negative and the clamp has a valid
    // range.
    const int last = _totalGroupSize - static_cast<int>(_rows.size());
    return std::clamp(static_cast<int>(firstVisible) - _groupBufferSize, 0, last);
}

void KivoVerticalScrollRectPoolController::UpdateContent()
{
    if (_rows.empty())
        return;

    const int count = static_cast<int>(_rows.size());
    const int first = FirstGroupToShow();
    // With 12 rows, moving the first group from 4 to 5 gives group 16 to row 4, as 16 % 12 is 4;
    // the other rows keep their index and are left alone.
    for (int group = first; group < first + count; ++group)
        if (Row& row = _rows[group % count]; row.index != group)
            ShowGroup(row, group);
}

void KivoVerticalScrollRectPoolController::ShowGroup(Row& row, int groupIndex)
{
    row.index = groupIndex;
    const bool runsBackwards = _isConsecutiveLayout && groupIndex % 2 == 1;
    for (int column = 0; column < _itemSizePerColumn; ++column)
    {
        const auto item = row.items[column];
        item->SetAnchoredPosition(ItemPosition(*item, groupIndex, column));
        // With 3 items per row, a backwards group 1 shows 5, 4, 3 from left to right.
        const int place = runsBackwards ? _itemSizePerColumn - 1 - column : column;
        if (auto shown = item->Object().FindInChildren<IKivoScrollPoolItem>())
            shown->Setup(groupIndex * _itemSizePerColumn + place);
    }
}

Vector2 KivoVerticalScrollRectPoolController::ItemPosition(const UiRect& item, int groupIndex, int column) const
{
    // Items anchored to the left edge measure x from there; otherwise columns spread around the
    // centre, so three columns 110 apart lie at -110, 0 and 110.
    const bool hangsLeft = item.AnchorMin() == item.AnchorMax() && item.AnchorMin().x == 0;
    const float x = hangsLeft ? _leftPadding + _itemSize.x * 0.5f + GetTotalItemWidth() * column
                              : GetTotalItemWidth() * (column - (_itemSizePerColumn - 1) * 0.5f);
    return {x, -(_itemSize.y * 0.5f + _itemSpacing.y + GetTotalItemHeight() * groupIndex)};
}
