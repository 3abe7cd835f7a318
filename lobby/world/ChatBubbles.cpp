#include "lobby/world/ChatBubbles.h"

#include <algorithm>
#include <ranges>

#include "engine/pool/ObjectPool.h"
#include "lobby/world/PetChatComponent.h"

namespace
{
// The way up from `place` to the next one that is free.
float WayToFreePlace(Rect place, const std::vector<Rect>& taken)
{
    constexpr float roomForTail = 30;
    const float start = place.min.y;
    const auto isInTheWay = [&place](const Rect& other) { return place.Overlaps(other); };
    for (auto other = std::ranges::find_if(taken, isInTheWay); other != taken.end();
         other = std::ranges::find_if(taken, isInTheWay))
    {
        const float height = place.Size().y;
        place.min.y = other->max.y + roomForTail;
        place.max.y = place.min.y + height;
    }
    return place.min.y - start;
}
} // namespace

void ChatBubbles::Say(SceneObject& pet, const std::string& words)
{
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
    std::vector<Rect> taken;
    const auto bubbles = Object().FindAllInChildren<PetChatComponent>();
    for (const auto& bubble : bubbles | std::views::reverse) // the newest first
    {
        const Rect place = bubble->PlaceOverPet();
        const float way = WayToFreePlace(place, taken);
        bubble->MakeRoomBelow(way);
        taken.push_back({place.min + Vector2(0, way), place.max + Vector2(0, way)});
    }
}
