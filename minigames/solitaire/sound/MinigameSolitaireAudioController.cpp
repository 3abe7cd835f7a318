#include "minigames/solitaire/sound/MinigameSolitaireAudioController.h"

#include <algorithm>
#include <array>

#include "engine/core/ParseNumber.h"
#include "engine/core/Time.h"
#include "engine/scene/SceneObject.h"

namespace
{
// In the order of their numbers.
constexpr std::array<std::string_view, 10> TypeNames{"ButtonClick", "Error", "Move", "MoveToWaste", "MoveToPack",
                                                     "MoveToAce",   "Win",   "Hint", "WindowClose", "WindowOpen"};
} // namespace

void MinigameSolitaireAudioController::OnCreate()
{
    Instance = this;
    _mainSource = Object().Add<AudioSource>();
}

void MinigameSolitaireAudioController::Play(AudioType type)
{
    if (type == AudioType::MoveToAce)
        return PlayMoveToAce();
    const std::array clips{&_buttonClick, &_error, &_move, &_moveToWaste, &_moveToPack,
                           &_move,        &_win,   &_hint, &_windowClose, &_windowOpen};
    _mainSource->PlayOneShot(*clips.at(static_cast<std::size_t>(type)));
}

void MinigameSolitaireAudioController::Play(int audioClipIndex)
{
    if (audioClipIndex >= 0 && audioClipIndex < static_cast<int>(TypeNames.size()))
        Play(static_cast<AudioType>(audioClipIndex));
}

// A text that is neither a name nor a number is still a click.
void MinigameSolitaireAudioController::Play(std::string_view audioClipName)
{
    if (const auto index = ParseNumber(audioClipName))
        return Play(*index);
    const auto name = std::ranges::find(TypeNames, audioClipName);
    Play(name == TypeNames.end() ? 0 : static_cast<int>(name - TypeNames.begin()));
}

void MinigameSolitaireAudioController::SetMute(bool state)
{
    _mainSource->Volume = state ? 0 : 1;
}

// Once the highest is reached they go on around it.
std::vector<AudioClip> MinigameSolitaireAudioController::ClipsOfAllCards()
{
    std::vector<AudioClip> clips;
    for (const char* number : {"01", "02", "03", "04", "05", "06", "07", "08", "09", "10", "11", "12", "13"})
        clips.push_back(std::string("cards_foundation_") + number);
    while (clips.size() < 52)
        for (const char* number : {"10", "12", "11", "13"})
            clips.push_back(std::string("cards_foundation_") + number);
    return clips;
}

void MinigameSolitaireAudioController::PlayMoveToAce()
{
    if (_moveToAce.empty())
        return;
    const bool isInSuccession = Time::Now() - _moveToAceLastPlayTime < _moveToAceResetTime;
    _moveToAceClipIdToPlay = isInSuccession ? std::min(_moveToAceClipIdToPlay + 1, _moveToAce.size() - 1) : 0;
    _moveToAceLastPlayTime = Time::Now();
    _mainSource->PlayOneShot(_moveToAce[_moveToAceClipIdToPlay]);
}
