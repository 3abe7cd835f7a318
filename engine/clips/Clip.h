#pragma once
#include <memory>
#include <string>
#include <utility>
#include <vector>

#include "engine/core/Vector.h"
#include "engine/tween/Ease.h"

// A value at a moment, and how it gets there from the key before it. Sprites and orders jump.
template <class T>
struct Key
{
    float Time;
    T Value;
    Ease By;

    Key(float time, T value, Ease by = Ease::InOutSine) : Time(time), Value(std::move(value)), By(std::move(by)) {}
};

// What one part does: an object below the player's, at any depth, or the player's own with the name "".
// Before its first key a value comes from where the clip has found it. What has no keys rests.
struct ClipTrack
{
    std::string Part;
    std::vector<Key<Vector2>> Place{}; // from its resting place
    std::vector<Key<float>> Turn{};    // degrees, from its resting angle
    std::vector<Key<Vector2>> Scale{}; // times its resting scale
    std::vector<Key<float>> Alpha{};   // of its UiGroup, or of its picture
    std::vector<Key<std::string>> Sprite{};
    std::vector<Key<int>> Order{};
};

struct ClipEvent
{
    float Time = 0;
    std::string Name;
};

struct ClipContent
{
    std::string Name;
    float Length = 1;
    bool IsLooping = false;
    std::vector<ClipTrack> Tracks;
    std::vector<ClipEvent> Events{}; // by time
};

// A keyframe animation, written where the template is. A value that fields can hold: copies speak of
// the same clip.
//
//     const Clip Nod{{.Name = "Nod", .Length = 0.4f, .Tracks = {
//         {.Part = "Head", .Turn = {{0.1f, -12}, {0.4f, 0}}},
//     }}};
class Clip
{
public:
    Clip() = default;
    Clip(ClipContent content) : _content(std::make_shared<const ClipContent>(std::move(content))) {}

    explicit operator bool() const { return _content != nullptr; }
    bool operator==(const Clip&) const = default;
    const ClipContent* operator->() const { return _content.get(); }

private:
    std::shared_ptr<const ClipContent> _content;
};
