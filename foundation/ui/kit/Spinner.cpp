#include "foundation/ui/kit/Spinner.h"

#include "engine/core/Time.h"
#include "foundation/ui/kit/Panel.h"

void Spinner::OnUpdate()
{
    constexpr double secondsPerTurn = 1;
    const double turns = Time::UnscaledNow() / secondsPerTurn;
    Object().SetLocalAngles({0, 0, static_cast<float>(-360 * (turns - std::floor(turns)))});
}

Ref<Image> ui::Spinner(Parent parent, Place place)
{
    const auto image = Image(parent, place, KitSprite("spinner"));
    image->Object().Add<::Spinner>();
    image->Object().Rectangle()->MovePivot({0.5f, 0.5f}); // about which it turns
    return image;
}

Ref<SceneObject> ui::ButtonSpinner(const Ref<::Button>& button)
{
    const float size = button->Object().Rectangle()->Size().y * 0.5f;
    const auto spinner = Spinner(button->Content, Right(size * 0.5f, size, size));
    spinner->Object().SetActive(false);
    return &spinner->Object();
}

Ref<SceneObject> ui::Preloader(Parent screen)
{
    const auto cover = Cover(screen);
    Spinner(cover, Centre())->SetOwnSize(1.6f);
    cover->Object().SetActive(false);
    return &cover->Object();
}
