#pragma once
#include "benchmarks/ListWhatIsSeen.h"
#include "engine/app/Device.h"
#include "engine/app/FrameLoop.h"
#include "engine/data/AppSettings.h"
#include "engine/lists/Layout.h"
#include "engine/scene/Scenes.h"
#include "engine/testing/TemporaryFolder.h"
#include "foundation/registry/GameConstants.h"

// The game without a window, at the beginning of its start-up. It leaves no files behind.
class WholeGame
{
public:
    WholeGame()
    {
        Device::SetDataFolder(_data.Path());
        AppSettings::Load("");
        FrameLoop::Start({.layOut = &Layout::LayOutAll, .draw = &ListWhatIsSeen});
        Scenes::Load(GameConstants::TOKEN_SCENE_NAME_GAME_LOADER);
    }

private:
    const TemporaryFolder _data;
};
