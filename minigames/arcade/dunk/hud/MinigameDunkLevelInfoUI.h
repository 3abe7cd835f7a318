#pragma once
#include <array>

#include "engine/tween/Tween.h"
#include "foundation/ui/kit/Area.h"

// The mark of a hoop: a tick, once the ball has fallen through.
class MinigameDunkHoopStatusUI : public Component
{
public:
    // Set by the scene.
    Ref<Image> _hoopStatusDunkedImage;

    void SetIsHoopDunked(bool isHoopDunked);

private:
    Tween _tickAnimation;
};

// The level's number, and a mark for each of its hoops.
class MinigameDunkLevelInfoUI : public Component
{
public:
    static constexpr int MostHoops = 7;

    // Set by the scene.
    Ref<Text> _levelText;
    Ref<Image> _plate;
    std::array<Ref<MinigameDunkHoopStatusUI>, MostHoops> _hoopStatusUIList;

    void PrepareLevelInfoUI(int levelNumber, int hoopCount);
    void SetIsHoopDunked(int hoopIndex); // others than the level's are ignored

private:
    int _hoopCount = 0;
};

namespace ui
{
Ref<MinigameDunkLevelInfoUI> DunkLevelInfo(const Area& top);
} // namespace ui
