/*
 * Builds tweens from a getter and a setter of the visual, each tagged with the kind of change it
 * makes. Alpha is part of the colour, so ColorTo and FadeTo write to the same field under
 * different tags.
 */
#include "engine/render/Visual.h"

Tween ColorTo(Ref<Visual> visual, Color color, float seconds)
{
    return TweenValue<Color>(
        &*visual, [visual] { return visual->GetColor(); }, [visual](Color c) { visual->SetColor(c); }, color, seconds).SetChanges(Changes::Color);
}

Tween FadeTo(Ref<Visual> visual, float alpha, float seconds)
{
    return TweenValue<float>(
        &*visual, [visual] { return visual->Alpha(); }, [visual](float a) { visual->SetAlpha(a); }, alpha, seconds).SetChanges(Changes::Alpha);
}

Tween GlowTo(Ref<Visual> visual, Color glow, float seconds)
{
    return TweenValue<Color>(
        &*visual, [visual] { return visual->Glow(); }, [visual](Color c) { visual->SetGlow(c); }, glow, seconds).SetChanges(Changes::Glow);
}
