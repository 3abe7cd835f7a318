#include "menu/bars/MenuScrollWatermarkUI.h"

#include "engine/core/Time.h"
#include "engine/scene/SceneObject.h"

void MenuScrollWatermarkUI::OnUpdate()
{
    std::erase_if(_scrollItems, [](const auto& tile) { return !tile; });
    const float rise = _scrollItemSpeed * Time::Delta();
    for (const auto& tile : _scrollItems)
        tile->SetAnchoredPosition(tile->AnchoredPosition() + Vector2{0, rise});
    while (!_scrollItems.empty() && _scrollItems.back()->Object().Position().y > _topReference->Object().Position().y)
        SendTopTileToBottom();
}

void MenuScrollWatermarkUI::SendTopTileToBottom()
{
    constexpr Vector2 scrollItemOffset{0, -500};
    const auto tile = _scrollItems.back();
    tile->SetAnchoredPosition(_scrollItems.front()->AnchoredPosition() + scrollItemOffset);
    _scrollItems.pop_back();
    _scrollItems.push_front(tile);
}
