#include "minigames/solitaire/scene/ShortText.h"

#include "engine/scene/SceneObject.h"

void ShortText::Show(const std::string& words)
{
    constexpr float margins = 112;
    Words->SetText(words);
    UiRect& note = *Note->Object().Rectangle();
    note.SetSize({Words->PreferredSize().x + margins, note.Size().y});

    _timer.Stop();
    if (!Note->Object().IsActiveSelf())
        Note->Alpha = 0;
    Note->Object().SetActive(true);
    Fade(1);
    _timer = After(2, [this] { Fade(0); });
}

void ShortText::Fade(float alpha)
{
    _fade.Kill();
    _fade = FadeTo(Note, alpha, 0.15f).OnComplete([this] { Note->Object().SetActive(Note->Alpha > 0); }).Start(this);
}
