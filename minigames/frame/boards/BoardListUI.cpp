#include "minigames/frame/boards/BoardListUI.h"

#include <algorithm>

#include "engine/pool/ObjectPool.h"
#include "engine/tween/TweenTargets.h"
#include "foundation/ui/kit/Palette.h"

namespace
{
constexpr int LinesAbovePlayer = 3;

int MyLineOf(const BoardRows& rows)
{
    const auto mine = std::find_if(rows.begin(), rows.end(), [](const BoardRow& row) { return row.isMine; });
    return mine == rows.end() ? 0 : static_cast<int>(mine - rows.begin());
}

void Append(std::vector<BoardLine>& lines, const BoardRows& rows)
{
    for (const BoardRow& row : rows)
        lines.push_back({BoardLine::Kind::Player, row});
}

std::vector<BoardLine> LinesOf(const BoardRows& rows)
{
    std::vector<BoardLine> lines;
    Append(lines, rows);
    return lines;
}

// Up to the new place and two below it; then, after the left-out ranks, those around the old place.
std::vector<BoardLine> LinesOfClimb(const BoardRows& rows, const RankClimb& climb)
{
    constexpr size_t shownBelowNewPlace = 2;
    auto lines = LinesOf(rows);
    const size_t place = MyLineOf(rows);
    lines.resize(std::min(lines.size(), place + 1 + shownBelowNewPlace));
    lines[place] = {BoardLine::Kind::FreePlace};
    lines.push_back({BoardLine::Kind::Dots});
    Append(lines, climb.above);
    lines.push_back({BoardLine::Kind::Gap});
    Append(lines, climb.below);
    return lines;
}

// A row that floats above the others.
Ref<LeaderboardItemUI> AddClimber(const ui::Area& area)
{
    const auto climber = Build<LeaderboardItemUI>(LeaderboardItemTemplate, area.Object());
    climber->Object().Rectangle()->SetAnchors({0.5f, 1}, {0.5f, 1});
    climber->Object().Rectangle()->SetSize(LeaderboardItemSize);
    const auto place = ui::At(0, -22, LeaderboardItemSize.x, LeaderboardItemSize.y);
    const auto shadow = ui::Area(climber).Image(place, "boards/row_you");
    shadow->SetColor(Palette::Ink.WithAlpha(0.25f));
    shadow->Object().SetSiblingIndex(0);
    return climber;
}
} // namespace

void BoardListUI::OnCreate()
{
    _list->SetSources(this, this);
    _climber->Object().SetActive(false);
}

void BoardListUI::ShowPreloader()
{
    Show(std::vector<BoardLine>(9), 0);
}

void BoardListUI::ShowRows(const BoardRows& rows)
{
    _myLine = MyLineOf(rows);
    Show(LinesOf(rows), _myLine);
}

void BoardListUI::ScrollToPlayer()
{
    Show(_lines, _myLine);
}

void BoardListUI::Show(std::vector<BoardLine> lines, int lineInSight)
{
    _lines = std::move(lines);
    _list->SetTotalCount(static_cast<int>(_lines.size()));
    _list->RefillCells(std::max(lineInSight - LinesAbovePlayer, 0));
}

// From the upper edge of the list to the middle of the line.
float BoardListUI::HeightInView(int line) const
{
    const float step = _list->CellSize.y + _list->Spacing.y;
    return _list->Content->AnchoredPosition().y - _list->Padding.top - step * line - _list->CellSize.y / 2;
}

void BoardListUI::Climb(const BoardRows& rows, const RankClimb& climb, Callback<> onArrived)
{
    const int newPlace = MyLineOf(rows);
    const auto lines = LinesOfClimb(rows, climb);
    const int oldPlace = static_cast<int>(lines.size() - climb.below.size()) - 1;

    Show(lines, newPlace);
    const float lastScroll = _list->Content->AnchoredPosition().y;
    const float lastHeight = HeightInView(newPlace);
    Show(lines, oldPlace);
    _list->ScrollsY = false;

    _climber->Object().SetActive(true);
    _climber->Object().Rectangle()->SetAnchoredPosition({0, HeightInView(oldPlace)});
    _climber->Show({BoardLine::Kind::Player, climb.from});

    constexpr float rise = 0.75f;
    _climb.Start(Sequence()
        .Append(ScaleTo(_climber, 1.09f, 0.4f).SetEase(Ease::OutSine))
        .Append(AnchoredMoveYTo(_list->Content, lastScroll, rise).SetEase(Ease::Linear))
        .Join(AnchoredMoveYTo(_climber, lastHeight, rise).SetEase(Ease::Linear))
        .Join(CountTo(_climber->_rankText, climb.from.rank, climb.to.rank, rise).SetEase(Ease::Linear))
        .Join(CountTo(_climber->_highscoreText, climb.from.score, climb.to.score, rise).SetEase(Ease::Linear))
        .Append(ScaleTo(_climber, 1, 0.4f).SetEase(Ease::OutSine))
        .OnComplete([this, rows, onArrived]
    {
        _climber->Object().SetActive(false);
        _list->ScrollsY = true;
        ShowRows(rows);
        onArrived();
    }));
}

void BoardListUI::SetBestBadgeStatus(bool status)
{
    _hasBestBadge = status;
    PlaceBestBadge();
}

Vector3 BoardListUI::BestBadgePosition()
{
    PlaceBestBadge();
    return _bestBadge->Object().Position();
}

// On the corner of the player's row, for as long as that is in sight.
void BoardListUI::PlaceBestBadge()
{
    const float height = HeightInView(_myLine);
    const bool isInSight = height < 0 && -height < Object().Rectangle()->Size().y;
    const bool isMyRowHere = _myLine < static_cast<int>(_lines.size()) && _lines[_myLine].row.isMine;
    _bestBadge->Object().SetActive(_hasBestBadge && isMyRowHere && isInSight);
    _bestBadge->SetAnchoredPosition({-LeaderboardItemSize.x / 2, height + LeaderboardItemSize.y / 2});
}

Ref<SceneObject> BoardListUI::GetObject(int)
{
    return &ObjectPool::Take(LeaderboardItemTemplate, _list->Content->Object());
}

void BoardListUI::ReturnObject(SceneObject& cell)
{
    ObjectPool::Return(cell);
}

void BoardListUI::ProvideData(SceneObject& cell, int index)
{
    cell.Find<LeaderboardItemUI>()->Show(_lines[index]);
}

Ref<BoardListUI> ui::BoardList(const Area& panel, Place place)
{
    const Area area = panel.Box(place, "BoardList");
    const auto scroll = LongGrid(area, Fill(), LeaderboardItemSize, {0, 14}, {0, 28, 0, 40});
    scroll->Columns = 1;
    const auto climber = AddClimber(area);
    const auto badge = area.Image(Centre(92, 98), "boards/badge_best")->Object().Rectangle();
    badge->SetAnchors({0.5f, 1}, {0.5f, 1});
    badge->SetSize({92, 98});

    const auto list = area.Add<BoardListUI>();
    list->_list = scroll;
    list->_climber = climber;
    list->_bestBadge = badge;
    return list;
}
