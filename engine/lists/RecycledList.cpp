#include "engine/lists/RecycledList.h"

#include <algorithm>

#include "engine/scene/SceneObject.h"
#include "engine/tween/TweenTargets.h"

void RecycledList::SetSources(Ref<CellSource> cells, Ref<CellData> data)
{
    ReturnCells();
    _cellSource = cells;
    _cellData = data;
}

void RecycledList::SetTotalCount(int count)
{
    _totalCount = std::max(count, 0);
    FitContent();
}

void RecycledList::RefillCells(int from)
{
    _scrolling.Stop();
    SetVelocity({});
    ReturnCells();
    FitContent();
    Content->SetAnchoredPosition({Content->AnchoredPosition().x, ScrolledDistanceAt(from)});
    ShowCellsInSight();
}

void RecycledList::ClearCells()
{
    SetTotalCount(0);
    RefillCells();
}

void RecycledList::ScrollToCell(int index, float seconds)
{
    _scrolling.Stop();
    SetVelocity({});
    _scrolling.Start(AnchoredMoveYTo(Content, ScrolledDistanceAt(index), seconds).SetUnscaled());
}

bool RecycledList::Catch()
{
    const bool wasScrolling = _scrolling.IsRunning();
    _scrolling.Stop();
    return ScrollView::Catch() || wasScrolling;
}

void RecycledList::OnLateUpdate()
{
    ScrollView::OnLateUpdate();
    if (ColumnCount() != _columns)
        FitContent();
    ShowCellsInSight();
}

void RecycledList::OnDisable()
{
    ScrollView::OnDisable();
    ReturnCells();
}

int RecycledList::ColumnCount() const
{
    if (Columns > 0)
        return Columns;
    const float room = Content->Size().x - Padding.left - Padding.right;
    return std::max(1, static_cast<int>((room + Spacing.x) / (CellSize.x + Spacing.x)));
}

float RecycledList::ScrolledDistanceAt(int index) const
{
    const int row = RowOf(std::clamp(index, 0, std::max(_totalCount - 1, 0)));
    const float endOfRowBefore = row > 0 ? Padding.top + row * RowStep() - Spacing.y : 0;
    const float hidden = Content->Size().y - Object().Rectangle()->Size().y;
    return std::clamp(endOfRowBefore, 0.0f, std::max(hidden, 0.0f));
}

void RecycledList::FitContent()
{
    _columns = ColumnCount();
    const int rows = (_totalCount + _columns - 1) / _columns;
    const float height = Padding.top + std::max(rows * RowStep() - Spacing.y, 0.0f) + Padding.bottom;
    Content->SetSize({Content->Size().x, height});
    for (const auto& [index, cell] : _cells)
        if (cell)
            PlaceCell(*cell->Rectangle(), index);
}

void RecycledList::ShowCellsInSight()
{
    if (!_cellSource || !_cellData)
        return;
    const float top = Content->AnchoredPosition().y - Overhang - Padding.top;
    const float bottom = top + Object().Rectangle()->Size().y + 2 * Overhang;
    const int firstRow = std::max(0, static_cast<int>(std::floor((top - CellSize.y) / RowStep())) + 1);
    const int rowsEnd = std::max(0, static_cast<int>(std::ceil(bottom / RowStep())));
    const int first = firstRow * _columns;
    const int end = std::min(rowsEnd * _columns, _totalCount);

    // First back, then out: what leaves the list is what comes.
    std::erase_if(_cells, [&](const auto& entry)
    {
        const auto& [index, cell] = entry;
        const bool isInSight = cell && index >= first && index < end;
        if (cell && !isInSight)
            _cellSource->ReturnObject(*cell);
        return !isInSight;
    });
    for (int index = first; index < end; ++index)
        if (!_cells.contains(index))
            ShowCell(index, index - first);
}

// In the order of their indexes, so that what reaches over the upper edge lies in front of the row above.
void RecycledList::ShowCell(int index, int siblingIndex)
{
    const auto cell = _cellSource->GetObject(index);
    _cells[index] = cell;
    if (!cell)
        return;
    cell->SetSiblingIndex(siblingIndex);
    PlaceCell(*cell->Rectangle(), index);
    _cellData->ProvideData(*cell, index);
}

// From the middle of the content's upper edge: wider screens then move no cell.
void RecycledList::PlaceCell(UiRect& cell, int index) const
{
    const float column = index % _columns - (_columns - 1) / 2.0f;
    const Vector2 middle{column * (CellSize.x + Spacing.x) + (Padding.left - Padding.right) / 2,
                         -Padding.top - RowOf(index) * RowStep() - CellSize.y / 2};
    const Vector2 size = cell.Size();
    cell.SetAnchors({0.5f, 1}, {0.5f, 1});
    cell.SetSize(size);
    cell.SetAnchoredPosition(middle + (cell.Pivot() - Vector2{0.5f, 0.5f}) * size * cell.Object().LocalScale().XY());
}

void RecycledList::ReturnCells()
{
    for (const auto& [index, cell] : std::exchange(_cells, {}))
        if (cell && _cellSource)
            _cellSource->ReturnObject(*cell);
}
