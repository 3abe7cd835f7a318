// Shows what the engine can do, until the game's first scene takes its place.
#include "engine/render/Camera.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Template.h"
#include "engine/sound/AudioSource.h"
#include "engine/tween/TweenTargets.h"
#include "foundation/ui/kit/Palette.h"
#include "foundation/ui/kit/Panel.h"

namespace
{
// Grows when created and shrinks when closed. OnCreate uses both fields, which the template sets
// after adding this component, so they have to be filled before it runs.
class DemoPopup : public Component
{
public:
    Ref<Text> _scoreText;
    Ref<AudioSource> _sound;

    void Close()
    {
        _sound->PlayOneShot("ui_popup_close");
        // The parent is the cover that the template returns. Destroying just the panel would leave
        // the cover on the screen, and doing it before the tween ends would cut the shrinking
        // short.
        ScaleTo(this, 0, 0.15f).SetEase(Ease::InQuad).OnComplete([this] { Object().Parent()->Destroy(); }).Start(this);
    }

protected:
    void OnCreate() override
    {
        _sound->PlayOneShot("ui_popup_open");
        Object().SetLocalScale(0.6f);
        ScaleTo(this, 1, 0.3f).SetEase(Ease::OutBack).Start(this);
        // Counting outlasts the growing, 0.8 against 0.3 seconds, so the number still climbs once
        // the panel has settled.
        CountTo(_scoreText, 0, 12340, 0.8f, "{0:N0}").Start(this);
    }
};

const Template DemoPopupTemplate{"DemoPopup", [](SceneObject& parent)
{
    auto cover = ui::Cover(parent);
    auto panel = ui::Panel(cover, ui::Centre(860, 880));
    auto popup = panel.Add<DemoPopup>();
    popup->_sound = panel.Add<AudioSource>();

    panel.Ribbon("Continue?");
    auto score = panel.Inset(ui::Top(108, 748, 290));
    score.Label(ui::Top(36, 748, 60), TextStyle::Heading, "Your score");
    popup->_scoreText = score.Label(ui::Bottom(16, 748, 180), TextStyle::Number);
    // The prices are just labels: this button and the next one close the popup like the close
    // button does.
    panel.Button(ui::Bottom(264, 748, 156), "button_green", {"Free", "video"}, [popup] { popup->Close(); });
    panel.Button(ui::Bottom(56, 748, 156), "button_orange", {"900", "coin"}, [popup] { popup->Close(); });
    panel.CloseButton([popup] { popup->Close(); });
    return cover;
}};

const SceneDefinition DemoScene{"DemoScene", [](SceneObject& scene)
{
    auto camera = scene.AddChild("Camera").Add<Camera>();
    camera->Background = Palette::Table;
    ui::Area screen(ui::Canvas(scene, "Canvas", camera));

    screen.Label(ui::Top(70, 900, 120), TextStyle::Title, "Hello!");
    auto list = ui::List(screen.Inset(ui::Top(240, 900, 1200)), ui::Fill({20}), 20, {10});
    for (int i = 1; i <= 40; i++)
    {
        ui::Area row(ui::Image(list->Content, ui::Centre(800, 120), "kit/input"));
        // Every third row, from 3 to 39, gets a crystal and the others a coin.
        row.Image(ui::Left(30, 74, 80), i % 3 ? "coin" : "crystal");
        row.Label(ui::Left(130, 500, 80), TextStyle::Body, "Row " + std::to_string(i))->AlignX = Align::Left;
    }
    // The area is captured by value because the button is pressed after this function has
    // returned.
    screen.Button(ui::Bottom(160, 600, 180), "button_green", {"Play", "sign_play"},
                  [screen] { Build(DemoPopupTemplate, screen.Object()); });
}};
} // namespace
