#pragma once
#include "economy/widgets/CurrencyBar.h"
#include "foundation/ui/kit/Area.h"

namespace ui
{
// The look of a currency bar: a dark plate with its icon, the number and, with a callback, a plus button, which it
// answers. The icons fly from the middle of the plate unless they are told a place.
//
//     const ui::Area plate(screen.Image(ui::TopLeft(56, 59, 370, 98), "hud/plate_bar"));
//     ui::CurrencyPlate(plate, plate.Add<CurrencyBar>(), CurrencyBar::Currency::Gold, [] { ... });
Ref<::Button> CurrencyPlate(const Area& plate, Ref<CurrencyBar> bar, CurrencyBar::Currency currency,
                            Callback<> onPlus = {});
} // namespace ui
