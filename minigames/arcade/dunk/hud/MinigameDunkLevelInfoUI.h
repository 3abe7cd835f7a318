#pragma once
#include <array>

#include "foundation/ui/kit/Area.h"

// The level's number, and a mark for each of its hoops.
class MinigameDunkLevelInfoUI : public Component
{
public:
    static constexpr int MostHoops = 7;

    // Set by the scene.
    Ref<Text> _levelText;
    Ref<Image> _plate;
    std::array<Ref<Image>, MostHoops> _marks;
    std::array<Ref<Image>, MostHoops> _ticks; // on them

    void PrepareLevelInfoUI(int levelNumber, int hoopCount);
    void SetIsHoopDunked(int hoopIndex); // others than the level's are ignored

private:
    int _hoopCount = 0;
};

namespace ui
{
Ref<MinigameDunkLevelInfoUI> DunkLevelInfo(const Area& top);
} // namespace ui
