#pragma once
#include <string_view>
#include <vector>

#include "engine/sound/AudioSource.h"

// The sounds of the card table.
class MinigameSolitaireAudioController : public Component
{
public:
    enum class AudioType : int
    {
        ButtonClick = 0,
        Error = 1,
        Move = 2,
        MoveToWaste = 3,
        MoveToPack = 4,
        MoveToAce = 5,
        Win = 6,
        Hint = 7,
        WindowClose = 8,
        WindowOpen = 9
    };

    static inline Ref<MinigameSolitaireAudioController> Instance;

    AudioClip _move = "cards_move";
    AudioClip _moveToPack = "cards_to_stock";
    AudioClip _moveToWaste = "cards_to_waste";
    AudioClip _error = "cards_error";
    AudioClip _win = "cards_win";
    AudioClip _buttonClick = "cards_button";
    AudioClip _hint = "cards_hint";
    AudioClip _windowClose = "cards_window_close";
    AudioClip _windowOpen = "cards_window_open";
    // Rises from clip to clip while cards reach the foundations in quick succession.
    std::vector<AudioClip> _moveToAce = ClipsOfAllCards();
    float _moveToAceResetTime = 1;

    void Play(AudioType type);
    // For controls of the scene: the type's number, or its name ("MoveToAce").
    void Play(int audioClipIndex);
    void Play(std::string_view audioClipName);
    void SetMute(bool state);

protected:
    void OnCreate() override;

private:
    static std::vector<AudioClip> ClipsOfAllCards();
    void PlayMoveToAce();

    Ref<AudioSource> _mainSource;
    double _moveToAceLastPlayTime = -1000;
    std::size_t _moveToAceClipIdToPlay = 0;
};
