#include "minigames/frame/boards/LeaderboardItemUI.h"

#include <algorithm>

#include "engine/core/Format.h"
#include "foundation/ui/kit/Palette.h"
#include "foundation/ui/kit/Spinner.h"

namespace
{
// The player's own letters are white with an outline, as on a button.
void Dress(const Ref<Text>& text, bool isMine)
{
    text->SetColor(isMine ? Color::White() : Palette::Ink);
    text->OutlineWidth = isMine ? 0.18f : 0;
    text->OutlineColor = Palette::Ink;
}

Ref<Text> AddText(const ui::Area& row, float left, float right, float size, Align align)
{
    const float middle = (left + right - LeaderboardItemSize.x) / 2;
    const auto text = row.Label(ui::At(middle, 4, right - left, size * 1.4f), TextStyle::Heading, "", size);
    text->AlignX = align;
    text->IsWrapped = false;
    text->IsAutoSized = true;
    return text;
}
} // namespace

void LeaderboardItemUI::Show(const BoardLine& line)
{
    using Kind = BoardLine::Kind;
    const bool isRow = line.kind == Kind::Player;
    const bool hasGround = isRow || line.kind == Kind::Waiting || line.kind == Kind::FreePlace;
    _groundImage->Object().SetActive(hasGround);
    _groundImage->SetSprite(line.kind == Kind::FreePlace ? "boards/row_place" : "kit/panel_inset");
    _dotsImage->Object().SetActive(line.kind == Kind::Dots);
    _preloader->SetActive(line.kind == Kind::Waiting);
    _content->SetActive(isRow);
    if (isRow)
        InitializeLeaderboardItem(line.row);
}

void LeaderboardItemUI::InitializeLeaderboardItem(const BoardRow& row)
{
    if (row.isMine)
        _groundImage->SetSprite("boards/row_you");
    _rankImage->Object().SetActive(!row.isMine);
    _rankImage->SetSprite(row.rank <= 3 ? Format("boards/rank_{0}", std::max(row.rank, 1)) : "boards/rank_other");
    for (const auto& text : {_rankText, _nicknameText, _highscoreText})
        Dress(text, row.isMine);
    _rankText->Size = row.isMine ? 54 : 46;
    _rankText->SetText(std::to_string(row.rank));
    _nicknameText->SetText(row.name);
    _highscoreText->SetText(std::to_string(row.score));
}

const Template LeaderboardItemTemplate{"LeaderboardItem", [](SceneObject& parent)
{
    const ui::Area row(ui::Box(parent, ui::Centre(LeaderboardItemSize.x, LeaderboardItemSize.y), "LeaderboardItem"));
    const auto item = row.Add<LeaderboardItemUI>();
    item->_groundImage = row.Image(ui::Fill(), "panel_inset");
    item->_dotsImage = row.Image(ui::Centre(190, 38), "boards/row_dots");
    const auto spinner = ui::Spinner(row, ui::Centre(60, 60));
    spinner->SetColor(Palette::Ink);
    item->_preloader = &spinner->Object();

    const ui::Area content = row.Box(ui::Fill(), "Content");
    item->_content = &content.Object();
    item->_rankImage = content.Image(ui::At(72 - LeaderboardItemSize.x / 2, 0, 80, 80), "boards/rank_other");
    item->_rankText = AddText(content, 26, 118, 46, Align::Centre);
    item->_nicknameText = AddText(content, 150, 570, 50, Align::Left);
    item->_nicknameText->HasTags = false;
    item->_highscoreText = AddText(content, 580, 820, 56, Align::Right);
    return item;
}};
