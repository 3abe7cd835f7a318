/*
 * Collects the clips that SoundSystem reports as started, in that order, so that a test can count
 * them or take them out and begin with an empty list.
 */
#pragma once
#include <algorithm>
#include <utility>
#include <vector>

#include "engine/sound/SoundSystem.h"

// What a player has heard since this was made.
class HeardSounds
{
public:
    HeardSounds() : _listening(SoundSystem::ClipStarted().Subscribe([this](const AudioClip& clip) { _clips.push_back(clip); })) {}
    ~HeardSounds() { _listening.End(); }
    // The subscribed callback holds this object's address, so a copy would not hear anything
    // itself.
    HeardSounds(const HeardSounds&) = delete;

    auto CountOf(const AudioClip& clip) const { return std::ranges::count(_clips, clip); }
    std::vector<AudioClip> Take() { return std::exchange(_clips, {}); }

private:
    std::vector<AudioClip> _clips;
    Subscription _listening;
};
