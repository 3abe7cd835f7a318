#include "menu/bars/MenuBottomBarUI.h"

#include "menu/bars/BottomBarLayout.h"

void MenuBottomBarUI::Prepare()
{
    for (const auto& item : _bottomBarMenuScrollItemUIList)
        item->PrepareScrollItem();
}

void MenuBottomBarUI::Select(MenuPages page, bool selectWithAnim)
{
    if (_currentBottomBarMenuScrollItem)
        _currentBottomBarMenuScrollItem->UnselectScrollItem();
    _currentBottomBarMenuScrollItem = _bottomBarMenuScrollItemUIList[IndexOf(page)];
    _currentBottomBarMenuScrollItem->SelectScrollItem(selectWithAnim);
}

void MenuBottomBarUI::LayOut(MenuPages page, float duration)
{
    const BottomBarLayout layout(page, Object().Rectangle()->Size().x);
    _bottomBarSequence.Kill();
    _bottomBarSequence = Sequence();
    for (std::size_t i = 0; i < layout.items.size(); ++i)
        _bottomBarSequence.Insert(
            0, _bottomBarMenuScrollItemUIList[i]->MoveScrollItem(layout.items[i], duration, Ease::OutExpo));
    for (std::size_t i = 0; i < layout.separators.size(); ++i)
        _bottomBarSequence.Insert(
            0, LocalMoveXTo(_bottomBarSeparatorItemList[i], layout.separators[i], duration).SetEase(Ease::OutExpo));
    _bottomBarSequence.Start(this);
    if (duration <= 0)
        _bottomBarSequence.Complete();
}

void MenuBottomBarUI::PlaceIndicator(float openPage)
{
    const float barWidth = Object().Rectangle()->Size().x;
    const float x = (barWidth / 3 - _indicator->Size().x / 2) * openPage;
    _indicator->SetAnchoredPosition({x, _indicator->AnchoredPosition().y});
}
