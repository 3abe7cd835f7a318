#include "minigames/arcade/dunk/powerups/MinigameDunkTeleporterController.h"

#include "engine/tween/TweenTargets.h"
#include "minigames/arcade/dunk/court/DunkCourt.h"

void MinigameDunkTeleporterController::StartShowBottomPortals()
{
    HidePortals();
    _bottomPortalsTransform->SetActive(true);
    _bottomPortalsTransform->SetLocalScale(0.675f);
    ScaleTo(_bottomPortalsTransform, 1, 0.5f).SetEase({Ease::OutBack, 3}).Start(this);
    for (const auto& portal : _bottomPortalSpriteRenderers)
    {
        portal->SetAlpha(0);
        FadeTo(portal, 1, 0.5f).SetEase(Ease::Linear).Start(this);
    }
}

void MinigameDunkTeleporterController::ShowTopPortal()
{
    _topPortal.Kill();
    _topPortalSpriteRenderer->Object().SetActive(true);
    _topPortalSpriteRenderer->Object().SetLocalScale({2.35f, 0.6f, 1});
    _topPortalSpriteRenderer->SetAlpha(1);
}

void MinigameDunkTeleporterController::StartOpenTopPortal()
{
    constexpr float seconds = 0.67f;
    ShowTopPortal();
    _topPortal = Sequence()
                     .Append(ScaleTo(_topPortalSpriteRenderer, Vector3{9, 0.6f, 1}, seconds).SetEase(Ease::OutSine))
                     .Join(FadeTo(_topPortalSpriteRenderer, 0, seconds).SetEase(Ease::Linear))
                     .AppendCallback([this] { _topPortalSpriteRenderer->Object().SetActive(false); })
                     .Start(this);
}

void MinigameDunkTeleporterController::HidePortals()
{
    _topPortal.Kill();
    _bottomPortalsTransform->SetActive(false);
    _topPortalSpriteRenderer->Object().SetActive(false);
}

void MinigameDunkTeleporterController::TeleportObjectToTopPortal(SceneObject& object) const
{
    object.SetPosition(_topPortalSpriteRenderer->Object().Position() + Vector3{0, 0.5f});
}

Ref<MinigameDunkTeleporterController> AddTeleporter(SceneObject& scene, float topOfScreen)
{
    const auto addPortal = [](SceneObject& parent, Vector2 place, Vector2 size)
    {
        const auto portal = parent.AddChild("Portal").Add<SpriteView>();
        portal->SetSprite("dunk/portal");
        portal->SetSize(size);
        portal->SetOrder(DunkCourt::Portals);
        portal->Object().SetPosition(place);
        return portal;
    };

    SceneObject& object = scene.AddChild("Teleporter");
    const auto teleporter = object.Add<MinigameDunkTeleporterController>();
    teleporter->_bottomPortalsTransform = &object.AddChild("BottomPortals");
    SceneObject& bottom = *teleporter->_bottomPortalsTransform;
    bottom.SetPosition({0, DunkCourt::InWorld(40) - topOfScreen});
    for (int i = 0; i < 2; ++i)
        teleporter->_bottomPortalSpriteRenderers[i] =
            addPortal(bottom, bottom.Position().XY() + Vector2{DunkCourt::InWorld(i == 0 ? -270 : 270), 0},
                      {DunkCourt::InWorld(480), DunkCourt::InWorld(90)});
    teleporter->_topPortalSpriteRenderer = addPortal(object, {0, topOfScreen - DunkCourt::InWorld(470)}, {1, 0.73f});
    teleporter->HidePortals();
    return teleporter;
}
