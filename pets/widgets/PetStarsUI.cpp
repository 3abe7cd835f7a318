#include "pets/widgets/PetStarsUI.h"

#include "engine/core/Format.h"
#include "engine/tween/TweenTargets.h"
#include "foundation/device/AudioController.h"
#include "foundation/registry/ControllerManager.h"

void PetStarsUI::FillStarsByStarValue(float starValue)
{
    float rest = starValue;
    for (const auto& star : _stars)
    {
        const float fill = std::clamp(rest, 0.0f, 1.0f);
        star->SetFillAmount(fill);
        rest -= fill;
    }
}

void PetStarsUI::LetStarsPop(float delay)
{
    constexpr float step = 0.13f;
    const auto audio = ControllerManager::Instance->AudioController;
    for (std::size_t i = 0; i < _stars.size() && _stars[i]->FillAmount() > 0; ++i)
    {
        _stars[i]->Object().SetLocalScale(0);
        Sequence()
            .AppendInterval(delay + step * i)
            .AppendCallback([audio, i] { audio->PlaySoundOneShot(Format("egg_star_{0}", i + 1)); })
            .Append(ScaleTo(_stars[i], 1, 0.28f).SetEase({Ease::OutBack, 3.2f}))
            .Start(this);
    }
}

Ref<PetStarsUI> ui::PetStars(Parent parent, Place place)
{
    constexpr int count = 5;
    const Sprite full("kit/star");
    const auto row = Box(parent, place, "Stars");
    const Vector2 room = row->Size();
    const Vector2 size = full.Size() * (room.y / full.Size().y);
    const float step = (room.x - size.x) / (count - 1);

    const auto stars = row->Object().Add<PetStarsUI>();
    for (int i = 0; i < count; ++i)
    {
        const auto empty = Image(row, Left(i * step, size.x, size.y), "kit/star_empty");
        stars->_stars.push_back(Image(empty, Fill(), full));
    }
    return stars;
}
