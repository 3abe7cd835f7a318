#include "engine/canvas/UiGroup.h"

#include <algorithm>

#include "engine/scene/UiRect.h"

namespace
{
// Whether a test holds for each enabled component of a kind, from an object upward.
template <class T, class Test>
bool HoldsUpward(const SceneObject& object, Test test)
{
    for (const SceneObject* o = &object; o; o = o->Parent().Get())
        for (const auto& component : o->Components())
            if (const auto* found = dynamic_cast<const T*>(component.get()); found && found->IsEnabled() && !test(*found))
                return false;
    return true;
}
} // namespace

void UiGroup::Modify(DrawScope& scope) const
{
    if (IsEnabled())
        scope.alpha = Alpha;
}

bool UiGroup::LetsInteract(const SceneObject& object)
{
    return HoldsUpward<UiGroup>(object, [](const UiGroup& group) { return group.IsInteractable; });
}

bool UiGroup::LetsTouch(const SceneObject& object)
{
    return HoldsUpward<UiGroup>(object, [](const UiGroup& group) { return group.BlocksTouches; });
}

Tween FadeTo(Ref<UiGroup> group, float alpha, float seconds)
{
    return TweenValue<float>(
        group.Get(), [group] { return group->Alpha; }, [group](float value) { group->Alpha = value; }, alpha, seconds).SetChanges(Changes::Alpha);
}

void ClipArea::Modify(DrawScope& scope) const
{
    if (!IsEnabled())
        return;
    const auto corners = Object().Rectangle()->WorldCorners();
    const auto [left, right] = std::minmax({corners[0].x, corners[1].x, corners[2].x, corners[3].x});
    const auto [bottom, top] = std::minmax({corners[0].y, corners[1].y, corners[2].y, corners[3].y});
    scope.isClipped = true;
    scope.clip = {{left, bottom}, {right, top}};
}

bool ClipArea::Shows(const SceneObject& object, Vector2 worldPoint)
{
    return HoldsUpward<ClipArea>(
        object, [&](const ClipArea& area) { return area.Object().Rectangle()->ContainsWorldPoint(worldPoint); });
}
