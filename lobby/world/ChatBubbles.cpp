#include "lobby/world/ChatBubbles.h"

#include <algorithm>
#include <ranges>

#include "engine/core/Trimmed.h"
#include "engine/pool/ObjectPool.h"
#include "lobby/world/PetChatComponent.h"

namespace
{
// The free place above or below others that is nearest to where the bubble is now; rather above, since pets are below.
Rect FreePlace(const Rect& wanted, Vector2 now, const Rect& area, const std::vector<Rect>& taken)
{
    constexpr float roomForTail = 30, dislikeOfBelow = 300;
    const float wayNow = now.y - wanted.Centre().y;
    std::vector<float> ways{0};
    for (const Rect& other : taken)
    {
        ways.push_back(other.max.y + roomForTail - wanted.min.y);
        ways.push_back(other.min.y - roomForTail - wanted.max.y);
    }
    std::ranges::sort(ways, {}, [wayNow](float way) { return std::abs(way - wayNow) + (way < 0 ? dislikeOfBelow : 0); });
    for (const float way : ways)
    {
        const Rect place{wanted.min + Vector2(0, way), wanted.max + Vector2(0, way)};
        const bool isInside = place.max.y <= area.max.y && place.min.y >= area.min.y;
        if (isInside && std::ranges::none_of(taken, [&place](const Rect& other) { return place.Overlaps(other); }))
            return place;
    }
    return wanted;
}
} // namespace

void ChatBubbles::Say(SceneObject& pet, const std::string& words)
{
    if (Trimmed(words).empty())
        return;
    const auto bubbles = Object().FindAllInChildren<PetChatComponent>();
    const auto known = std::ranges::find_if(bubbles, [&pet](const auto& bubble) { return bubble->IsOver(pet); });
    const Ref<PetChatComponent> bubble =
        known != bubbles.end() ? *known : Ref<PetChatComponent>(ObjectPool::Take<PetChatComponent>(PetChatTemplate, Object()));
    bubble->Object().SetAsLastSibling();
    bubble->Follow(&pet);
    bubble->ShowChatMessage(words);
}

void ChatBubbles::OnLateUpdate()
{
    const Rect area = Object().Rectangle()->LocalRect();
    std::vector<Rect> taken;
    const auto bubbles = Object().FindAllInChildren<PetChatComponent>();
    for (const auto& bubble : bubbles | std::views::reverse) // the newest first
    {
        const bool isInSight = bubble->IsPetInSight();
        bubble->SetVisible(isInSight);
        if (!isInSight)
            continue;
        const Rect wanted = bubble->PlaceAtPet(area);
        taken.push_back(FreePlace(wanted, bubble->Middle().value_or(wanted.Centre()), area, taken));
        bubble->MoveTo(taken.back());
    }
}
