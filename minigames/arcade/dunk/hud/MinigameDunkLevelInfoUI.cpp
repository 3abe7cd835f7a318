#include "minigames/arcade/dunk/hud/MinigameDunkLevelInfoUI.h"

#include "engine/core/Format.h"
#include "engine/tween/TweenTargets.h"

void MinigameDunkLevelInfoUI::PrepareLevelInfoUI(int levelNumber, int hoopCount)
{
    // Seven of them stand closer, or they would reach the power-up's sign.
    constexpr float margin = 56;
    const float distance = std::min(92.0f, 564.0f / static_cast<float>(hoopCount));
    const float width = distance * static_cast<float>(hoopCount);
    _hoopCount = hoopCount;
    _levelText->SetText(Format("LEVEL {0}", levelNumber));
    _plate->Object().Rectangle()->SetSize({std::max(300.0f, width + margin), 108});
    for (int i = 0; i < MostHoops; ++i)
    {
        _marks[i]->Object().SetActive(i < hoopCount);
        _marks[i]->Object().Rectangle()->SetAnchoredPosition(
            {(static_cast<float>(i) + 0.5f) * distance - width / 2, 6});
        _ticks[i]->Object().SetActive(false);
    }
}

void MinigameDunkLevelInfoUI::SetIsHoopDunked(int hoopIndex)
{
    if (hoopIndex < 0 || hoopIndex >= _hoopCount)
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
    for (int i = 0; i < MinigameDunkLevelInfoUI::MostHoops; ++i)
    {
        info->_marks[i] = Image(info->_plate, Centre(76, 76), "dunk/hoop_mark");
        info->_ticks[i] = Image(info->_marks[i], At(0, -2, 76, 80), "dunk/hoop_mark_tick");
    }
    return info;
}
