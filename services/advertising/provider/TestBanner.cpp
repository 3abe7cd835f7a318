/*
 * Builds the test banner, hidden until SetShown, and reports through OnSeen whenever it has
 * gathered 30 seconds with refreshing on.
 */
#include "services/advertising/provider/TestBanner.h"

#include "engine/core/Time.h"
#include "engine/scene/Scenes.h"
#include "foundation/ui/kit/Area.h"
#include "plugins/kivo/KivoActionExtension.h"

Ref<TestBanner> TestBanner::Create()
{
    // Without a camera it lies in front of everything.
    const auto canvas = ui::Canvas(Scenes::PersistentRoot(), "TestBanner", {});
    canvas->FitTo = Canvas::Fit::Both;
    const auto banner = canvas->Object().Add<TestBanner>();
    const ui::Area screen(ui::Box(canvas, ui::Fill(), "SafeArea"));
    screen.Add<SafeArea>();

    // Clear until SetBackgroundColor gives it a colour.
    banner->_background = ui::Block(screen, ui::Top(0, 0, 150).Wide(), Color::Clear());
    const auto strip = screen.Image(ui::Top(0), "test_ads/banner");
    strip->TakesTouches = true;
    ui::Area(strip).Label(ui::Centre(), TextStyle::Hud, "Test Ad", 76);
    banner->SetShown(false);
    return banner;
}

void TestBanner::OnUpdate()
{
    constexpr float seconds = 30;
    // Stopping the refresh keeps the time gathered: 20 seconds, a stop and 10 more after the
    // restart still make 30.
    if (IsRefreshing)
        _seenSeconds += Time::UnscaledDelta();
    if (_seenSeconds < seconds)
        return;
    _seenSeconds = 0;
    SafeInvoke(OnSeen);
}
