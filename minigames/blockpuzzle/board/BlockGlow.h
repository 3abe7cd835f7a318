#pragma once
#include <functional>

#include "engine/render/SpriteView.h"

// The light on blocks that would be cleared, and on what a lesson asks for.
struct BlockGlow
{
    static constexpr Color Lit{0.25f, 0.22f, 0.12f, 1};

    static void Set(const Ref<SpriteView>& block, bool isLit)
    {
        GlowTo(Ref<Visual>(block), isLit ? Lit : Color::Clear(), 0.05f).SetEase(Ease::Linear).SetUnscaled().Start(&*block);
    }

    // On and off, without end.
    static Tween Pulse(std::function<void(float)> set)
    {
        return TweenFloat(nullptr, 0, 1, 0.6f, std::move(set)).SetEase(Ease::Linear).SetLoops(-1, true);
    }
};
