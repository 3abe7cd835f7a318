/*
 * Both fits are applied once: the camera size is half the width divided by the aspect ratio, so 5
 * at 0.5 gives 10.
 */
#include "foundation/view/ScreenFit.h"

#include "foundation/util/CommonUtil.h"

void OrthographicCameraScaler::OnCreate()
{
    if (_scaleOnlyUltraWide && !CommonUtil::IsUltraWide())
        return;
    if (auto camera = Object().Find<Camera>())
        camera->SetSize(_orthographicCameraScaleMultiplier / CommonUtil::AspectRatio());
}

void UltraWideScreenScaler::OnStart()
{
    if (CommonUtil::IsUltraWide())
        _canvasScaler->Reference = _ultraWideReferenceResolution;
}
