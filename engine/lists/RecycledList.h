#pragma once
#include <map>

#include "engine/lists/Layout.h"
#include "engine/lists/ScrollView.h"
#include "engine/tween/TweenSlot.h"

// Where a recycled list gets its cells, as a rule from the object pool.
class CellSource
{
public:
    virtual ~CellSource() = default;
    virtual Ref<SceneObject> GetObject(int index) = 0; // below the list's content
    virtual void ReturnObject(SceneObject& cell) = 0;
};

// What the cells show.
class CellData
{
public:
    virtual ~CellData() = default;
    virtual void ProvideData(SceneObject& cell, int index) = 0;
};

// A column or a grid of any length, of which only the cells in sight exist. A cell keeps its own
// size and scale, and stands in the middle of its place.
class RecycledList : public ScrollView
{
public:
    Vector2 CellSize{100, 100};
    Vector2 Spacing;
    Margins Padding;
    int Columns = 1;    // 0: as many as fit
    float Overhang = 0; // how far the pictures of cells reach beyond their places

    void SetSources(Ref<CellSource> cells, Ref<CellData> data);

    int TotalCount() const { return _totalCount; }
    void SetTotalCount(int count); // the cells in sight stay as they are

    void RefillCells(int from = 0); // fills all cells anew and begins with this one
    void ClearCells();              // shows nothing more
    void ScrollToCell(int index, float seconds = 0.3f);

    bool Catch() override;

protected:
    void OnLateUpdate() override;
    void OnDisable() override; // the cells go back, and come anew with the list

private:
    int ColumnCount() const;
    int RowOf(int index) const { return index / _columns; }
    float RowStep() const { return CellSize.y + Spacing.y; }
    float ScrolledDistanceAt(int index) const; // at which a cell's row is the first one
    void FitContent();
    void ShowCellsInSight();
    void ShowCell(int index, int siblingIndex);
    void PlaceCell(UiRect& cell, int index) const;
    void ReturnCells();

    Ref<CellSource> _cellSource;
    Ref<CellData> _cellData;
    int _totalCount = 0;
    int _columns = 1;
    std::map<int, Ref<SceneObject>> _cells; // by index
    TweenSlot _scrolling{this};
};
