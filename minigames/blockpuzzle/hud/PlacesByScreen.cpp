/*
 * Keeps two places for each part and applies the one that suits the screen. Add and AddText only
 * note them; Arrange does the placing, when the component is created and when the aspect changes.
 */
#include "minigames/blockpuzzle/hud/PlacesByScreen.h"

void PlacesByScreen::Add(ui::Parent part, const ui::Place& onPhones, const ui::Place& onWideScreens)
{
    _parts.push_back({part->Rectangle(), onPhones, onWideScreens});
}

void PlacesByScreen::AddText(Ref<Text> text, Align alignOnPhones, const ui::Place& onPhones,
                             const ui::Place& onWideScreens)
{
    _parts.push_back({text->Object().Rectangle(), onPhones, onWideScreens, text, alignOnPhones});
}

void PlacesByScreen::OnUpdate()
{
    // A part added after the last Arrange stays where it is until the aspect changes.
    if (_camera->_camera->Aspect() != _aspect)
        Arrange();
}

void PlacesByScreen::Arrange()
{
    _aspect = _camera->_camera->Aspect();
    const bool isWide = _camera->IsScreenWide();
    // Leaves room for the banner on wide screens only.
    ui::Fill({0, isWide ? _camera->BannerHeight() : 0, 0, 0}).ApplyTo(*Object().Rectangle(), {});
    for (const Part& part : _parts)
    {
        (isWide ? part.onWideScreens : part.onPhones).ApplyTo(*part.rectangle, {});
        if (part.text)
            part.text->AlignX = isWide ? Align::Centre : part.alignOnPhones;
    }
}
