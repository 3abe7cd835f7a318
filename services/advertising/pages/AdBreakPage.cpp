/*
 * Builds the page shown ahead of an ad from a template: a box that fills the parent, a
 * whole-screen picture, two captions placed by that picture, and the AdBreakPage component on the
 * box itself.
 */
#include "services/advertising/pages/AdBreakPage.h"

#include "foundation/ui/WholeScreenImage.h"
#include "foundation/ui/kit/Area.h"

const Template AdBreakPageTemplate{"AdBreakPage", [](SceneObject& parent)
{
    const auto screen = ui::Box(parent, ui::Fill(), "AdBreakPage");
    const auto picture = ui::WholeScreenImage(screen, "system/ad_break_art");
    const ui::Area title(ui::PictureCaption(picture, 540, 200));
    title.Label(ui::Centre(), TextStyle::Title, "Ad Break", 150);
    const ui::Area promise(ui::PictureCaption(picture, -702, 80));
    promise.Label(ui::Centre(), TextStyle::Title, "Then right back to your game!", 60);
    return screen->Object().Add<AdBreakPage>();
}};
