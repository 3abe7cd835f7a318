#include "engine/input/Input.h"
#include "engine/testing/UiFixture.h"
#include "foundation/device/GyroscopeController.h"
#include "foundation/device/VibrationController.h"

using VibrationAndTiltTest = UiFixture;

TEST_F(VibrationAndTiltTest, VibratesOnlyWhenThePlayerWantsIt)
{
    const auto vibration = Scenes::Root().AddChild("Vibration").Add<VibrationController>();
    vibration->SetHapticStatus(false);
    vibration->VibrateDefault();
    vibration->VibratePresetInGame(HapticPresetTypes::LightImpact);
    EXPECT_TRUE(Messages().empty());

    vibration->SetHapticStatus(true);
    vibration->VibrateDefault();
    EXPECT_EQ(Messages().size(), 1u);
}

TEST_F(VibrationAndTiltTest, ArrowKeysTiltThePhone)
{
    const auto gyroscope = Scenes::Root().AddChild("Gyroscope").Add<GyroscopeController>();
    Input::SetKey("Left", true);
    Frame();
    EXPECT_EQ(gyroscope->GetGyroscopeGravity().x, 0);
    gyroscope->SetGyroscopeDetectionStatus(true);
    Frame();
    EXPECT_EQ(gyroscope->GetGyroscopeGravity().x, -0.25f);
    Input::SetKey("Left", false);
    Frame();
    EXPECT_EQ(gyroscope->GetGyroscopeGravity().x, 0);
}
