#pragma once
#include <map>

#include "engine/clips/Clip.h"
#include "engine/clips/ClipPart.h"
#include "engine/core/Callback.h"

// Plays clips on the parts below its object, one at a time, on the scaled clock.
class ClipPlayer : public Component
{
public:
    // Set by the template.
    float Speed = 1;
    Clip PlaysWhenShown; // whenever its object becomes active
    std::map<std::string, std::map<std::string, std::string>> Skins; // by its name: sprites by their parts

    // From its beginning, instead of what plays; of that nothing more is heard. A clip that has ended
    // stays as it is. One that loops never completes.
    void Play(const Clip& clip, Callback<> onComplete = {}, Callback<const std::string&> onEvent = {});
    void Stop(); // back to rest

    bool IsPlaying() const { return _isPlaying; }
    const Clip& Current() const { return _clip; } // or the last one

    void SetSkin(const std::string& name);

protected:
    void OnEnable() override;
    void OnUpdate() override;

private:
    void BeginParts();
    void ReturnToRest();
    void Show(float time);
    bool RaiseEvents(float from, float to); // false when a listener has played something else
    void Complete();
    ClipPart* FindPart(const std::string& name); // null, with an error in the console, when it is missing

    std::map<std::string, ClipPart> _parts;
    Clip _clip;
    Callback<> _onComplete;
    Callback<const std::string&> _onEvent;
    float _time = 0;
    bool _isPlaying = false;
    int _playCount = 0;
};
