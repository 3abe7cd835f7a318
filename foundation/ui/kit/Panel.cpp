#include "foundation/ui/kit/Panel.h"

ui::Panel::Panel(Parent parent, Place place) : Area(ui::Box(parent, place, "Panel"))
{
    constexpr float shadow = 14;
    Image(Fill({0, 0, 0, -shadow}), "panel")->TakesTouches = true;
}

Ref<Text> ui::Panel::Ribbon(const std::string& title) const
{
    constexpr float face = 106; // the ribbon's front, without the edge below
    const auto ribbon = Image(Top(-64).Wide(90, 90), "ribbon");
    const auto label = ui::Label(ribbon, Top(0, 0, face).Wide(70, 70), title, LetteringOf(TextStyle::Title));
    label->IsAutoSized = true;
    label->IsWrapped = false;
    return label;
}

Ref<Button> ui::Panel::CloseButton(Callback<> onClick) const
{
    return SpriteButton(TopRight(-32, -44), "close", std::move(onClick));
}

Ref<Image> ui::Cover(Parent parent)
{
    const auto cover = ui::Image(parent, Fill(), KitSprite("cover"));
    cover->TakesTouches = true;
    return cover;
}

Tween ui::Opening(TweenTarget screen)
{
    screen.object.SetLocalScale(1.04f);
    return ScaleTo(screen, 1, 0.22f).SetEase(Ease::OutBack).SetUnscaled();
}
