#pragma once
#include "engine/scene/UiRect.h"
#include "engine/tween/TweenTargets.h"

// A button of the bottom bar: larger and with its name while its page is open.
class MenuScrollItemUI : public Component
{
public:
    // Set by the scene.
    Ref<UiRect> _selectedIconParent;
    Ref<SceneObject> _selectedContent;
    Ref<SceneObject> _unselectedContent;

    void PrepareScrollItem();
    void SelectScrollItem(bool selectWithAnim);
    void UnselectScrollItem();
    Tween MoveScrollItem(float targetPos, float duration, Ease ease); // to be started

private:
    void ShowSelected(bool isSelected);

    Sequence _scrollItemSequence;
};
