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
    return image;
}

Ref<SceneObject> ui::Preloader(Parent screen)
{
    const auto cover = Cover(screen);
    Spinner(cover, Centre())->SetOwnSize(1.6f);
    cover->Object().SetActive(false);
    return &cover->Object();
}
