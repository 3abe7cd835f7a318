#include <algorithm>
#include <cmath>

#include "engine/app/Device.h"
#include "engine/canvas/Canvas.h"
#include "engine/render/Camera.h"
#include "engine/render/Screen.h"
#include "engine/scene/Scenes.h"
#include "foundation/util/CommonUtil.h"

namespace
{
float ShortToLongSide()
{
    const float ratio = CommonUtil::AspectRatio();
    return ratio > 1 ? 1 / ratio : ratio;
}

Vector2 PlaceInRectangle(Vector2 size, Vector3 worldPosition, Ref<Camera> camera)
{
    if (!camera)
        camera = Camera::Main();
    const Rect view = camera->WorldRect();
    const Vector2 fromCentre = worldPosition.XY() - view.Centre();
    return {fromCentre.x / view.Size().x * size.x, fromCentre.y / view.Size().y * size.y};
}
} // namespace

float CommonUtil::AspectRatio()
{
    return static_cast<float>(Screen::Width()) / static_cast<float>(Screen::Height());
}

bool CommonUtil::IsUltraWide()
{
    return ShortToLongSide() < 0.56f;
}

bool CommonUtil::IsTablet()
{
    return ShortToLongSide() > 0.69f;
}

float CommonUtil::GetBannerHeight()
{
    return std::nearbyint(Device::DotsPerInch() * 50 / 160);
}

Rect CommonUtil::OrthographicBounds(Ref<Camera> camera)
{
    return camera ? camera->WorldRect() : Rect{};
}

Vector2 CommonUtil::WorldPositionToRectTransformPosition(Ref<UiRect> rectTransform, Vector3 worldPosition,
                                                         Ref<Camera> camera)
{
    return PlaceInRectangle(rectTransform->Size(), worldPosition, camera);
}

Vector2 CommonUtil::WorldPositionToCanvasPosition(Ref<Canvas> canvas, Vector3 worldPosition, Ref<Camera> camera)
{
    return PlaceInRectangle(canvas->RootSize(), worldPosition, camera);
}

int CommonUtil::GetSceneBuildIndex(const std::string& sceneName)
{
    const auto names = GetSceneNamesInBuildSettings();
    const auto found = std::ranges::find(names, sceneName);
    return found == names.end() ? -1 : static_cast<int>(found - names.begin());
}

bool CommonUtil::IsSceneExist(const std::string& sceneName)
{
    return Scenes::Exists(sceneName);
}

std::vector<std::string> CommonUtil::GetSceneNamesInBuildSettings()
{
    return Scenes::Names();
}

void CommonUtil::SetLayerRecursively(SceneObject& go, int layerNumber)
{
    go.SetLayer(layerNumber);
    for (const auto& child : go.Children())
        SetLayerRecursively(*child, layerNumber);
}
