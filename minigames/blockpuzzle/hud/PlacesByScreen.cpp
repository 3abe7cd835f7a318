#include "minigames/blockpuzzle/hud/PlacesByScreen.h"

void PlacesByScreen::Add(ui::Parent part, const ui::Place& onPhones, const ui::Place& onWideScreens)
{
    _parts.push_back({part->Rectangle(), onPhones, onWideScreens});
}

void PlacesByScreen::AddText(Ref<Text> text, Align alignOnPhones, const ui::Place& onPhones, const ui::Place& onWideScreens)
{
    _parts.push_back({text->Object().Rectangle(), onPhones, onWideScreens, text, alignOnPhones});
}

void PlacesByScreen::OnUpdate()
{
    if (_camera->IsScreenWide() != _isWide)
        Arrange();
}

void PlacesByScreen::Arrange()
{
    _isWide = _camera->IsScreenWide();
    for (const Part& part : _parts)
    {
        (_isWide ? part.onWideScreens : part.onPhones).ApplyTo(*part.rectangle, {});
        if (part.text)
            part.text->AlignX = _isWide ? Align::Centre : part.alignOnPhones;
    }
}
