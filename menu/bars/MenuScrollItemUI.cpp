#include "menu/bars/MenuScrollItemUI.h"

void MenuScrollItemUI::PrepareScrollItem()
{
    _scrollItemSequence.Kill();
    ShowSelected(false);
}

void MenuScrollItemUI::SelectScrollItem(bool selectWithAnim)
{
    ShowSelected(true);
    _scrollItemSequence.Complete();
    _selectedIconParent->Object().SetLocalScale(selectWithAnim ? 1.1f : 1.0f);
    if (!selectWithAnim)
        return;
    _scrollItemSequence = Sequence();
    _scrollItemSequence.Append(ScaleTo(_selectedIconParent, 1.3f, 0.14f))
        .Append(ScaleTo(_selectedIconParent, 1, 0.18f))
        .Start(this);
}

void MenuScrollItemUI::UnselectScrollItem()
{
    ShowSelected(false);
    _scrollItemSequence.Complete();
}

Tween MenuScrollItemUI::MoveScrollItem(float targetPos, float duration, Ease ease)
{
    return LocalMoveXTo(this, targetPos, duration).SetEase(ease);
}

void MenuScrollItemUI::ShowSelected(bool isSelected)
{
    _selectedContent->SetActive(isSelected);
    _unselectedContent->SetActive(!isSelected);
}
