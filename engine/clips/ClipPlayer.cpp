/*
 * Plays one clip at a time over named parts. Play puts back what the former clip moved and shows
 * the first pose; OnUpdate then advances the time, shows the pose and raises the events passed.
 * Listeners may call Play from inside a callback, which _playCount reveals, so that the old round
 * stops there.
 */
#include "engine/clips/ClipPlayer.h"

#include <cmath>
#include <limits>

#include "engine/core/Console.h"
#include "engine/core/Time.h"

void ClipPlayer::Play(const Clip& clip, Callback<> onComplete, Callback<const std::string&> onEvent)
{
    // Must come before ReturnToRest, which overwrites the pose the new clip is to blend from.
    BeginParts();
    ReturnToRest();
    _clip = clip;
    _onComplete = std::move(onComplete);
    _onEvent = std::move(onEvent);
    _time = 0;
    _isPlaying = static_cast<bool>(clip);
    ++_playCount;
    Show(0);
}

void ClipPlayer::Stop()
{
    Play({});
}

void ClipPlayer::SetSkin(const std::string& name)
{
    const auto skin = Skins.find(name);
    if (skin == Skins.end())
        return Console::Error("There is no skin \"" + name + "\"");
    for (const auto& [partName, sprite] : skin->second)
        if (ClipPart* part = FindPart(partName))
            part->SetRestingSprite(sprite);
}

void ClipPlayer::OnEnable()
{
    if (PlaysWhenShown)
        Play(PlaysWhenShown);
}

void ClipPlayer::OnUpdate()
{
    if (!_isPlaying)
        return;
    const float before = _time;
    _time += Time::Delta() * Speed;
    if (_time < _clip->Length)
    {
        Show(_time);
        RaiseEvents(before, _time);
        return;
    }

    Show(_clip->Length);
    // The open end takes in events at the very end of the clip, or later.
    if (!RaiseEvents(before, std::numeric_limits<float>::infinity()))
        return;
    if (!_clip->IsLooping)
        return Complete();
    // What runs over goes into the next round: at length 0.4, time 0.5 becomes 0.1.
    _time = std::fmod(_time, _clip->Length);
    BeginParts();
    Show(_time);
    RaiseEvents(0, _time);
}

void ClipPlayer::BeginParts()
{
    for (auto& [name, part] : _parts)
        part.Begin();
}

void ClipPlayer::ReturnToRest()
{
    if (!_clip)
        return;
    for (const ClipTrack& track : _clip->Tracks)
        if (ClipPart* part = FindPart(track.Part))
            part->ReturnToRest(track);
}

void ClipPlayer::Show(float time)
{
    if (!_clip)
        return;
    for (const ClipTrack& track : _clip->Tracks)
        if (ClipPart* part = FindPart(track.Part))
            part->Show(track, time);
}

bool ClipPlayer::RaiseEvents(float from, float to)
{
    // Copies, because a listener that calls Play replaces the members during the loop.
    const Clip clip = _clip;
    const auto onEvent = _onEvent;
    const int playCount = _playCount;
    for (const ClipEvent& event : clip->Events)
    {
        // An event exactly at the end of the span waits for the next one, so it isn't heard twice.
        if (event.Time < from || event.Time >= to || !onEvent)
            continue;
        onEvent(event.Name);
        if (playCount != _playCount)
            return false;
    }
    return true;
}

void ClipPlayer::Complete()
{
    _isPlaying = false;
    // Emptied before the call, so that a Play from inside it keeps its own callback.
    if (const auto onComplete = std::exchange(_onComplete, {}))
        onComplete();
}

ClipPart* ClipPlayer::FindPart(const std::string& name)
{
    const auto known = _parts.find(name);
    if (known != _parts.end())
        return &known->second;
    const Ref<SceneObject> object = name.empty() ? &Object() : Object().FindChild(name);
    // The part records its rest when it is made, so this has to happen before a clip moves the
    // object.
    if (object)
        return &_parts.emplace(name, *object).first->second;
    Console::Error("A clip misses its part \"" + name + "\"");
    return nullptr;
}
