#pragma once
#include <vector>

#include "menu/bars/MenuPages.h"
#include "menu/bars/MenuScrollItemUI.h"

// The bar that leads from page to page. Its indicator lies below the open page's button.
class MenuBottomBarUI : public Component
{
public:
    // Set by the scene, from left to right.
    std::vector<Ref<MenuScrollItemUI>> _bottomBarMenuScrollItemUIList;
    std::vector<Ref<UiRect>> _bottomBarSeparatorItemList;
    Ref<UiRect> _indicator;

    void Prepare();
    void Select(MenuPages page, bool selectWithAnim); // in place of the last one
    void LayOut(MenuPages page, float duration);      // 0: at once
    void PlaceIndicator(float openPage);              // between two pages while the strip moves

private:
    Ref<MenuScrollItemUI> _currentBottomBarMenuScrollItem;
    Sequence _bottomBarSequence;
};
