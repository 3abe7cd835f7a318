#include "foundation/ui/kit/ProgressBar.h"

#include "engine/scene/SceneObject.h"

void ProgressBar::SetShare(float share)
{
    _share = Clamp01(share);
    Filled->SetSize({Lerp(ShortestWidth, FullWidth, _share), Filled->Size().y});
    Filled->Object().SetActive(_share > 0);
}

Tween ProgressBar::ShareTo(float share, float seconds)
{
    return TweenValue<float>(
        this, [this] { return _share; }, [this](float value) { SetShare(value); }, share, seconds);
}
