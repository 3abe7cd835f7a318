#include "minigames/arcade/dunk/hud/MinigameDunkLevelInfoUI.h"

#include "engine/core/Format.h"
#include "engine/tween/TweenTargets.h"

void MinigameDunkLevelInfoUI::PrepareLevelInfoUI(int levelNumber, int hoopCount)
{
    _levelText->SetText(Format("LEVEL {0}", levelNumber));
    for (const auto& mark : _marks)
        mark->Object().Destroy();
    _marks.clear();
    _ticks.clear();

    // Seven of them stand closer, or they would reach the power-up's sign.
    constexpr float margin = 56;
    const float distance = std::min(92.0f, 564.0f / static_cast<float>(hoopCount));
    const float width = distance * static_cast<float>(hoopCount);
    _plate->Object().Rectangle()->SetSize({std::max(300.0f, width + margin), 108});
    for (int i = 0; i < hoopCount; ++i)
        AddMark((static_cast<float>(i) + 0.5f) * distance - width / 2);
}

void MinigameDunkLevelInfoUI::AddMark(float x)
{
    const auto mark = ui::Image(_plate, ui::At(x, 6, 76, 76), "dunk/hoop_mark");
    const auto tick = ui::Image(mark, ui::At(0, -2, 76, 80), "dunk/hoop_mark_tick");
    tick->Object().SetActive(false);
    _marks.push_back(mark);
    _ticks.push_back(tick);
}

void MinigameDunkLevelInfoUI::SetIsHoopDunked(int hoopIndex)
{
    if (hoopIndex < 0 || hoopIndex >= static_cast<int>(_marks.size()))
        return;
    _ticks[hoopIndex]->Object().SetActive(true);
    Sequence()
        .Append(ScaleTo(_marks[hoopIndex], 1.35f, 0.375f).SetEase(Ease::OutSine))
        .Append(ScaleTo(_marks[hoopIndex], 1, 0.5f).SetEase({Ease::OutBack, 7}))
        .Start(this);
}

Ref<MinigameDunkLevelInfoUI> ui::DunkLevelInfo(const Area& top)
{
    const auto info = top.Add<MinigameDunkLevelInfoUI>();
    info->_levelText = top.Label(Top(216, 600, 92), TextStyle::Title, "", 66);
    info->_plate = top.Image(Top(312, 300, 108), "eggs/hud_plate");
    return info;
}
