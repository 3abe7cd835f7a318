#include "app/startup/RegistrySetup.h"

#include "app/config/ConfigController.h"
#include "engine/core/Console.h"
#include "engine/core/Format.h"
#include "engine/core/Random.h"
#include "engine/core/Time.h"
#include "engine/render/Screen.h"
#include "plugins/kivo/KivoLogController.h"

namespace
{
constexpr int LargeScreenWidth = 1000;
constexpr double LargeScreenShare = 0.75;
} // namespace

// The engine itself keeps to 60 frames a second, rests in the background and keeps the screen awake.
void RegistrySetup::OnCreate()
{
    const auto registry = Object().Find<ControllerManager>();
    if (registry == ControllerManager::Instance)
        NameEmptyFields(*registry);

    KivoLogController::IsLoggingEnabled = false;
    SeedRandom();
    ChooseResolution();
    registry->ConfigController->Init();
}

void RegistrySetup::NameEmptyFields(const ControllerManager& registry)
{
    for (const std::string& name : registry.EmptyFields())
        Console::Error(Format("ControllerManager has no {0}", name));
}

void RegistrySetup::SeedRandom()
{
    const auto milliseconds = static_cast<int64_t>(DeviceClock::UtcSeconds() * 1000);
    Random::Seed(static_cast<uint32_t>(milliseconds % 1000));
}

// From the native size, or every restart would make the picture smaller.
void RegistrySetup::ChooseResolution()
{
    const Vector2 native = Screen::NativeSize();
    Console::Log(Format("Original Resolution width: {0}, height {1}", native.x, native.y));
    if (native.x < LargeScreenWidth)
        return;
    const double width = native.x * LargeScreenShare;
    const double height = native.y * LargeScreenShare;
    Console::Log(Format("New Resolution width: {0}, height {1}", width, height));
    Screen::SetResolution(static_cast<int>(width), static_cast<int>(height));
}
