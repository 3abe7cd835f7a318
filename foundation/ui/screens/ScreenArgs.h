#pragma once
#include <utility>

#include "engine/core/Callback.h"
#include "engine/scene/Template.h"

// A request for a screen, and what the screen is filled from. Pages, popups and warnings each derive
// their own records from it.
struct ScreenArgs
{
    // Set by the controller's show operations.
    Template ScreenTemplate;
    bool ShowDark = false; // the backdrop
    bool ShowWithoutScale = false;

    virtual ~ScreenArgs() = default;
    virtual Callback<> CloseAction() const = 0; // what waits for the screen's end

    // For example: args.As<RevivePopupArgs>().ReviveTier
    template <class Args>
    const Args& As() const
    {
        return dynamic_cast<const Args&>(*this);
    }
};
