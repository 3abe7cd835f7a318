#pragma once
#include "engine/ui/UiBuilder.h"
#include "minigames/blockpuzzle/hud/BoardCamera.h"

// Gives parts of a screen another place when the screen is wide. Its own rectangle then begins below the banner.
class PlacesByScreen : public Component
{
public:
    // Set by the scene.
    Ref<BoardCamera> _camera;

    void Add(ui::Parent part, const ui::Place& onPhones, const ui::Place& onWideScreens);
    // It is centred on wide screens.
    void AddText(Ref<Text> text, Align alignOnPhones, const ui::Place& onPhones, const ui::Place& onWideScreens);

protected:
    void OnCreate() override { Arrange(); }
    void OnUpdate() override;

private:
    struct Part
    {
        Ref<UiRect> rectangle;
        ui::Place onPhones;
        ui::Place onWideScreens;
        Ref<Text> text;
        Align alignOnPhones = Align::Centre;
    };

    void Arrange();

    std::vector<Part> _parts;
    float _aspect = 0;
};
