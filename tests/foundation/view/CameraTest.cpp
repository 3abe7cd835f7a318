/*
 * Checks what moves or sizes the camera: following a target, the sequence after a win, and the
 * scalers for very long screens. The tests set the components' fields directly, let time pass, and
 * compare the camera's position or size.
 */
#include "engine/render/Screen.h"
#include "engine/testing/UiFixture.h"
#include "foundation/view/CameraFollowController.h"
#include "foundation/view/ScreenFit.h"

using CameraTest = UiFixture;

TEST_F(CameraTest, FollowsItsTargetAlongTheChosenAxes)
{
    const auto camera = Scenes::Root().AddChild("Camera").Add<Camera>();
    SceneObject& target = Scenes::Root().AddChild("Target");
    const auto follower = Scenes::Root().AddChild("Follower").Add<CameraFollowController>();
    follower->_cameraFollow = camera;
    follower->_followY = true;
    follower->_offset = {0, 1};
    // Setting the target puts the camera in place at once, at the target's origin plus the offset.
    follower->SetTargetTransform(&target);
    EXPECT_EQ(camera->Object().Position(), Vector3(0, 1));

    target.SetPosition({5, 5});
    // Following is off until it is switched on, so the moved target has no effect yet.
    Advance(1);
    EXPECT_EQ(camera->Object().Position(), Vector3(0, 1));
    follower->SetFollowTargetStatus(true);
    Advance(0.1);
    // After a tenth of a second the camera is still on its way from 1 to 6, which is the target's
    // 5 plus the offset of 1. x stays 0 because following was chosen for y alone.
    EXPECT_GT(camera->Object().Position().y, 1);
    EXPECT_LT(camera->Object().Position().y, 6);
    Advance(2);
    EXPECT_NEAR(camera->Object().Position().y, 6, 0.01);
    EXPECT_EQ(camera->Object().Position().x, 0);
}

TEST_F(CameraTest, AStoppedWinSequenceStaysAndCallsNothing)
{
    const auto follower = Scenes::Root().AddChild("Follower").Add<CameraFollowController>();
    follower->_cameraFollow = Scenes::Root().AddChild("Camera").Add<Camera>();
    int wins = 0;
    follower->StartWinSequence([&] { ++wins; });
    // Stops the sequence midway, with the camera already moved to the left. It must neither go on
    // nor jump back, and the callback must not come later.
    Advance(0.4);
    const Vector3 place = follower->_cameraFollow->Object().Position();
    EXPECT_LT(place.x, 0);
    follower->StopWinSequence();
    Advance(1);
    EXPECT_EQ(follower->_cameraFollow->Object().Position(), place);
    EXPECT_EQ(wins, 0);

    follower->StartWinSequence([&] { ++wins; });
    Advance(1);
    // The count includes the stopped run, so 1 means that only the second one has reached its end.
    EXPECT_EQ(wins, 1);
}

TEST_F(CameraTest, FitsVeryLongScreens)
{
    // 900 by 1950 scales the camera to 5 * 1950 / 900 = 10.83 and takes the ultra-wide reference
    // height. 1080 by 1920 is not long enough and keeps 5 and 1920.
    const struct { Vector2 size; float cameraSize; float referenceHeight; } cases[] = {
        {{900, 1950}, 10.83f, 2400},
        {{1080, 1920}, 5, 1920},
    };
    for (const auto& c : cases)
    {
        Screen::SetNative(c.size, {{0, 0}, c.size});
        SceneObject& object = Scenes::Root().AddChild("Fitted");
        // Kept inactive while the fields are filled in, so that the scalers come to life with
        // their final values.
        object.SetActive(false);
        const auto camera = object.Add<Camera>();
        const auto canvas = object.Add<Canvas>();
        const auto cameraScaler = object.Add<OrthographicCameraScaler>();
        cameraScaler->_scaleOnlyUltraWide = true;
        cameraScaler->_orthographicCameraScaleMultiplier = 5;
        const auto canvasScaler = object.Add<UltraWideScreenScaler>();
        canvasScaler->_canvasScaler = canvas;
        canvasScaler->_ultraWideReferenceResolution = {1080, 2400};
        object.SetActive(true);
        Frame();
        EXPECT_NEAR(camera->Size(), c.cameraSize, 0.01) << c.size.y;
        EXPECT_EQ(canvas->Reference.y, c.referenceHeight) << c.size.y;
    }
}
