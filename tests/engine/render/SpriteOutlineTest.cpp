/*
 * Checks the outline of a sprite through the vertices the renderer collects, from a scene with one
 * star that has both on the same object.
 */
#include "engine/render/SpriteOutline.h"

#include "engine/render/Camera.h"
#include "engine/render/Renderer.h"
#include "engine/testing/EngineFixture.h"

namespace
{
class SpriteOutlineTest : public EngineFixture
{
protected:
    void SetUp() override
    {
        EngineFixture::SetUp();
        Scenes::Root().AddChild("Camera").Add<Camera>();
        SceneObject& object = Scenes::Root().AddChild("Star");
        _sprite = object.Add<SpriteView>();
        _sprite->SetSprite("kit/star");
        _sprite->SetOrder(1);
        _outline = object.Add<SpriteOutline>();
        _outline->Of = _sprite;
        _outline->SetColor({1, 0, 0, 1});
        Frame();
    }

    Ref<SpriteView> _sprite;
    Ref<SpriteOutline> _outline;
};
} // namespace

TEST_F(SpriteOutlineTest, DrawsTheSilhouetteEightTimesBelowTheSprite)
{
    DrawList list;
    Renderer::FillList(list);
    // Eight silhouettes and the sprite make nine quads of four vertices. The sprite has order 1,
    // so its vertices are the last.
    ASSERT_EQ(list.Vertices().size(), 9u * 4);
    const DrawVertex& silhouette = list.Vertices().front();
    EXPECT_EQ(silhouette.multiply[0], 0) << "Nothing of the picture's own colours";
    // The picture is multiplied by 0 and the outline's red is added, so only its shape is left.
    EXPECT_EQ(silhouette.add[0], 255);
    EXPECT_EQ(silhouette.add[1], 0);
    EXPECT_EQ(list.Vertices().back().add[0], 0);
}

TEST_F(SpriteOutlineTest, FollowsItsSprite)
{
    const Rect before = _outline->LocalBounds();
    _sprite->SetSize({4, 4});
    EXPECT_GT(_outline->LocalBounds().Size().x, before.Size().x);
    // Only the sprite is switched off; the outline, still enabled, has to vanish with it.
    _sprite->SetEnabled(false);
    DrawList list;
    Renderer::FillList(list);
    EXPECT_TRUE(list.Vertices().empty());
}
