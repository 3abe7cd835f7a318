#include "lobby/world/PetChatComponent.h"

#include <algorithm>

#include "engine/canvas/UiGroup.h"
#include "engine/core/SmoothDamp.h"
#include "engine/core/Time.h"
#include "engine/core/Trimmed.h"
#include "engine/core/Utf8.h"
#include "engine/pool/ObjectPool.h"
#include "engine/render/Camera.h"
#include "engine/tween/TweenTargets.h"
#include "foundation/ui/kit/Area.h"
#include "lobby/world/IslandPet.h"
#include "pets/view/PetClips.h"
#include "plugins/kivo/KivoActionExtension.h"

namespace
{
constexpr int LongestMessage = 140; // characters
constexpr int MostLines = 8;
constexpr float NarrowestLine = 60;
constexpr float WidestLine = 450;
constexpr Vector2 Padding{72, 62};
constexpr float TailLength = 22;

// Any blanks between two words are one, also line breaks.
std::string InOneLine(std::string_view text)
{
    std::string line;
    for (text = Trimmed(text); !text.empty(); text = Trimmed(text))
    {
        const size_t end = std::min(text.find_first_of(" \t\r\n"), text.size());
        line += (line.empty() ? "" : " ") + std::string(text.substr(0, end));
        text.remove_prefix(end);
    }
    return line;
}

std::string Shortened(const std::string& text, int mostCharacters)
{
    std::string_view rest = text;
    for (int i = 0; i < mostCharacters && !rest.empty(); ++i)
        TakeCharacter(rest);
    return rest.empty() ? text : text.substr(0, text.size() - rest.size()) + "...";
}
} // namespace

void PetChatComponent::ShowChatMessage(const std::string& chatMessage, Callback<> onComplete)
{
    FitToWords(chatMessage);
    _height = FirstHeight;
    _way.reset();
    _speed = {};
    Object().Find<UiGroup>()->Alpha = 1;
    _chatParent->Object().SetLocalScale(0);

    const auto rise = TweenFloat(this, FirstHeight, LastHeight, 1, [this](float height) { _height = height; });
    _chatTextSequence.Kill();
    _chatTextSequence = Sequence()
                            .Append(ScaleTo(_chatParent, 1, 0.1f))
                            .AppendInterval(3.5f)
                            .Append(rise)
                            .Append(FadeTo(Object().Find<UiGroup>(), 0, 0.2f))
                            .OnComplete([this, onComplete]
    {
        ObjectPool::Return(Object());
        SafeInvoke(onComplete);
    });
    _chatTextSequence.SetUnscaled().Start(this);
}

void PetChatComponent::HideChatMessage()
{
    if (!_chatTextSequence.IsRunning())
        return;
    _chatTextSequence.Kill();
    _chatTextSequence = Sequence()
                            .Append(TweenFloat(this, _height, LastHeight, 1, [this](float height) { _height = height; }))
                            .Append(FadeTo(Object().Find<UiGroup>(), 0, 0.2f))
                            .OnComplete([this] { ObjectPool::Return(Object()); });
    _chatTextSequence.Start(this);
}

void PetChatComponent::FitToWords(const std::string& chatMessage)
{
    const std::string all = InOneLine(chatMessage);
    const float highest = (MostLines + 0.5f) * SizeOf("I", WidestLine).y;
    std::string words = Shortened(all, LongestMessage);
    for (int count = LongestMessage - 1; SizeOf(words, WidestLine).y > highest; --count)
        words = Shortened(all, count);

    // As narrow as so many lines can be: then they are of about the same length.
    constexpr float step = 15, roundingRoom = 6; // or the last word would wrap
    const float height = SizeOf(words, WidestLine).y;
    std::string oneWordALine = words;
    std::ranges::replace(oneWordALine, ' ', '\n');
    const float narrowest = SizeOf(oneWordALine, WidestLine).x + roundingRoom;
    float width = WidestLine;
    while (width - step >= narrowest && SizeOf(words, width - step).y <= height)
        width -= step;
    const float longestLine = SizeOf(words, width).x + roundingRoom;
    _bubble->SetSizeDelta(Vector2{std::clamp(longestLine, NarrowestLine, WidestLine), height} + Padding);
}

Vector2 PetChatComponent::SizeOf(const std::string& words, float widestLine)
{
    _chatText->SetText(words);
    _bubble->SetSizeDelta({widestLine + Padding.x, 0});
    return _chatText->PreferredSize();
}

bool PetChatComponent::IsPetInSight() const
{
    constexpr Vector2 halfBody{0.4f, 0.6f};
    if (!_pet || !_pet->IsActive())
        return false;
    const Rect body = Rect::FromCentre(_pet->Position().XY() + Vector2(0, halfBody.y), halfBody * 2);
    return Camera::Main()->WorldRect().Overlaps(body);
}

Vector2 PetChatComponent::PlaceOverFeet(float height) const
{
    const Vector3 place = _pet->Position() + Vector3(0, height);
    return Object().Parent()->WorldMatrix().Inverse().Apply(place).XY();
}

Vector2 PetChatComponent::Hair(float height) const
{
    return PlaceOverFeet((PetClips::FeetDepth + height) * IslandPet::ViewScale);
}

Rect PetChatComponent::PlaceAtPet(const Rect& area) const
{
    const Vector2 size = _bubble->Size();
    const Vector2 feet = Feet();
    const float wayUp = TailLength + size.y / 2;
    const bool hasRoomAbove = Hair(FirstHeight).y + wayUp + size.y / 2 <= area.max.y;
    const Vector2 wanted{feet.x, hasRoomAbove ? Hair(_height).y + wayUp : feet.y - wayUp};
    const Vector2 room = (area.Size() - size) / 2;
    const Vector2 middle = area.Centre();
    return Rect::FromCentre({std::clamp(wanted.x, middle.x - room.x, middle.x + room.x),
                             std::clamp(wanted.y, middle.y - room.y, middle.y + room.y)}, size);
}

std::optional<Vector2> PetChatComponent::Middle() const
{
    return _way ? std::optional(Feet() + *_way) : std::nullopt;
}

void PetChatComponent::MoveTo(const Rect& place)
{
    constexpr float secondsToMove = 0.08f, roundCorner = 70;
    const Vector2 feet = Feet();
    const Vector2 goal = place.Centre() - feet;
    const Vector2 way = _way ? SmoothDamp(*_way, goal, _speed, secondsToMove, Time::UnscaledDelta()) : goal;
    _way = way;

    // It grows from the tail's tip, which stays as near to the pet as the bubble allows.
    const Vector2 halfSize = _bubble->Size() / 2;
    const float side = way.y > 0 ? 1 : -1;
    const float farthest = std::max(0.0f, halfSize.x - roundCorner);
    const Vector2 fromTip{std::clamp(way.x, -farthest, farthest), side * (TailLength + halfSize.y)};
    const Vector2 tip = feet + way - fromTip;
    Object().SetLocalPosition({tip.x, tip.y, 0});
    _bubble->SetAnchoredPosition(fromTip);
    _tail->SetAnchoredPosition({0, side * 18});
    _tail->Object().SetLocalAngles({0, 0, side > 0 ? 0.0f : 180.0f});
}

void PetChatComponent::SetVisible(bool isVisible)
{
    _bubble->Object().SetActive(isVisible);
    _tail->Object().SetActive(isVisible);
}

const Template PetChatTemplate{"PetChat", [](SceneObject& parent)
{
    const auto place = ui::Box(parent, ui::Centre(10, 10), "PetChat");
    place->Object().Add<UiGroup>()->BlocksTouches = false;
    const auto chat = place->Object().Add<PetChatComponent>();
    chat->_chatParent = ui::Box(place, ui::Centre(10, 10), "Bubble");
    chat->_tail = ui::Image(chat->_chatParent, ui::Centre(48, 36), "lobby/chat_tail")->Object().Rectangle();
    const auto bubble = ui::Image(chat->_chatParent, ui::Centre(200, 130), "lobby/chat_bubble");
    chat->_bubble = bubble->Object().Rectangle();
    chat->_chatText = ui::Area(bubble).Label(ui::Fill({36, 26, 36, 36}), TextStyle::Hud, "", 46);
    chat->_chatText->HasTags = false;
    return chat;
}};
