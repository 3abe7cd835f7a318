#pragma once
#include "foundation/ui/kit/Area.h"
#include "minigames/frame/boards/LeaderboardItemUI.h"

// The rows of a board, with the player's own in sight. After a long way up it shows the player climbing.
class BoardListUI : public Component, public CellSource, public CellData
{
public:
    // Set by the template.
    Ref<RecycledList> _list;
    Ref<LeaderboardItemUI> _climber; // lies over the list, as the badge does
    Ref<UiRect> _bestBadge;

    void ShowPreloader();
    void ShowRows(const BoardRows& rows);
    void ScrollToPlayer();
    void Climb(const BoardRows& rows, const RankClimb& climb, Callback<> onArrived); // 1.55 s

    void SetBestBadgeStatus(bool status); // on the player's row
    Vector3 BestBadgePosition();          // in the world

    Ref<SceneObject> GetObject(int index) override;
    void ReturnObject(SceneObject& cell) override;
    void ProvideData(SceneObject& cell, int index) override;

protected:
    void OnCreate() override;
    void OnLateUpdate() override { PlaceBestBadge(); }

private:
    void Show(std::vector<BoardLine> lines, int lineInSight);
    float HeightInView(int line) const;
    void PlaceBestBadge();

    std::vector<BoardLine> _lines;
    int _myLine = 0;
    bool _hasBestBadge = false;
    TweenSlot _climb{this};
};

namespace ui
{
Ref<BoardListUI> BoardList(const Area& panel, Place place);
} // namespace ui
