#include "lobby/world/PetChatComponent.h"

#include <algorithm>

#include "engine/canvas/UiGroup.h"
#include "engine/core/SmoothDamp.h"
#include "engine/core/Time.h"
#include "engine/core/Utf8.h"
#include "engine/pool/ObjectPool.h"
#include "engine/tween/TweenTargets.h"
#include "foundation/ui/kit/Area.h"
#include "lobby/world/IslandPet.h"
#include "pets/view/PetClips.h"
#include "plugins/kivo/KivoActionExtension.h"

namespace
{
constexpr int LongestMessage = 140; // characters
constexpr float NarrowestLine = 60;
constexpr float WidestLine = 450;
constexpr Vector2 Padding{72, 62};
} // namespace

void PetChatComponent::ShowChatMessage(const std::string& chatMessage, Callback<> onComplete)
{
    FitToWords(chatMessage);
    _height = FirstHeight;
    _roomBelow = _rise = _riseSpeed = 0;
    StandOverPet();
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
    std::string_view rest = chatMessage;
    for (int i = 0; i < LongestMessage && !rest.empty(); ++i)
        TakeCharacter(rest);
    _chatText->SetText(chatMessage.substr(0, chatMessage.size() - rest.size()));

    _bubble->SetSizeDelta({WidestLine + Padding.x, 0}); // the text wraps at this width
    const Vector2 words = _chatText->PreferredSize();
    constexpr float roundingRoom = 6; // or the last word would wrap
    _bubble->SetSizeDelta(Vector2{std::clamp(words.x + roundingRoom, NarrowestLine, WidestLine), words.y} + Padding);
}

void PetChatComponent::StandOverPet()
{
    constexpr float secondsToRise = 0.08f;
    if (!_pet)
        return;
    const float middle = PetClips::FeetDepth * IslandPet::ViewScale;
    Object().SetPosition(_pet->Position() + Vector3(0, middle + _height * IslandPet::ViewScale));
    KeepInSight();
    _rise = SmoothDamp(_rise, _roomBelow, _riseSpeed, secondsToRise, Time::UnscaledDelta());
    MoveUp(_rise);
}

// At the edge of what can be seen the bubble moves inwards: to the side as far as its tail still hangs from it, up
// and down a little.
void PetChatComponent::KeepInSight()
{
    constexpr float roundCorner = 70, farthestUpAndDown = 200;
    const auto inwards = [](float middle, float room, float farthest)
    {
        room = std::max(0.0f, room);
        return std::clamp(std::clamp(middle, -room, room) - middle, -farthest, farthest);
    };
    const Vector2 size = _bubble->Size();
    const Vector2 room = (Object().Parent()->Rectangle()->Size() - size) / 2;
    const float tail = _bubble->AnchoredPosition().y;
    const Vector2 middle = Object().Rectangle()->AnchoredPosition() + Vector2(0, tail + size.y / 2);
    const Vector2 way{inwards(middle.x, room.x, std::max(0.0f, size.x / 2 - roundCorner)),
                      inwards(middle.y, room.y, farthestUpAndDown)};
    _bubble->SetAnchoredPosition({way.x, tail});
    MoveUp(way.y);
    _placeOverPet = Rect::FromCentre(middle + way, size);
}

void PetChatComponent::MoveUp(float height)
{
    UiRect& place = *Object().Rectangle();
    place.SetAnchoredPosition(place.AnchoredPosition() + Vector2(0, height));
}

const Template PetChatTemplate{"PetChat", [](SceneObject& parent)
{
    const auto place = ui::Box(parent, ui::Centre(10, 10), "PetChat");
    place->Object().Add<UiGroup>()->BlocksTouches = false;
    const auto chat = place->Object().Add<PetChatComponent>();
    chat->_chatParent = ui::Box(place, ui::Centre(10, 10), "Bubble");
    ui::Image(chat->_chatParent, ui::At(0, 18, 48, 36), "lobby/chat_tail");
    const auto bubble = ui::Image(chat->_chatParent, ui::Centre(200, 130), "lobby/chat_bubble");
    chat->_bubble = bubble->Object().Rectangle();
    chat->_bubble->SetPivot({0.5f, 0});
    chat->_bubble->SetAnchoredPosition({0, 22});
    chat->_chatText = ui::Area(bubble).Label(ui::Fill({36, 26, 36, 36}), TextStyle::Hud, "", 46);
    chat->_chatText->HasTags = false;
    return chat;
}};
