#pragma once
#include "foundation/ui/kit/Area.h"

// The level's number, and a mark for each of its hoops.
class MinigameDunkLevelInfoUI : public Component
{
public:
    // Set by the scene.
    Ref<Text> _levelText;
    Ref<Image> _plate;

    void PrepareLevelInfoUI(int levelNumber, int hoopCount);
    void SetIsHoopDunked(int hoopIndex); // others than the level's are ignored

private:
    void AddMark(float x);

    std::vector<Ref<Image>> _marks;
    std::vector<Ref<Image>> _ticks;
};

namespace ui
{
Ref<MinigameDunkLevelInfoUI> DunkLevelInfo(const Area& top);
} // namespace ui
