#pragma once
#include "minigames/frame/boards/BoardListUI.h"
#include "minigames/frame/boards/PodiumUI.h"

// One of the two boards of a result: its tab, its rows and, when it has a podium, the first three on it.
class ResultBoardUI : public Component
{
public:
    // Set by the template.
    Ref<Button> _tabButton;
    Ref<SceneObject> _panel;
    Ref<BoardListUI> _list;
    Ref<PodiumUI> _podium;
    bool ShowsClimbs = true;

    void SetSelected(bool isSelected);
    void ShowPreloader();
    // Returns what is shown: after a long way up the board reaches down to where the player was before.
    template <class Board>
    Board ShowBoard(const Board& board, const std::optional<Board>& before);
    bool HasRows() const { return !_rows.empty(); }
    bool HasPlayer() const { return MyRowOn(_rows) != nullptr; }

    bool IsNewRank() const { return _climb.has_value(); }
    void StartNewRankSequence(Callback<> onArrived); // 1.55 s; only after a long way up

    void SetBestBadgeStatus(bool status); // beside the player
    Vector3 BestBadgePosition();          // in the world

private:
    void ShowRows(BoardRows rows);
    BoardRows RowsOfList() const;
    bool IsOnPodium(const BoardRow& row) const;

    BoardRows _rows;
    std::optional<RankClimb> _climb;
};
