#include "minigames/arcade/dunk/hud/MinigameDunkLevelInfoUI.h"

#include "engine/core/Format.h"
#include "engine/tween/TweenTargets.h"

void MinigameDunkHoopStatusUI::SetIsHoopDunked(bool isHoopDunked)
{
    _tickAnimation.Kill();
    Object().SetLocalScale(1);
    _hoopStatusDunkedImage->Object().SetActive(isHoopDunked);
    if (isHoopDunked)
        _tickAnimation = Sequence()
                             .Append(ScaleTo(this, 1.35f, 0.375f).SetEase(Ease::OutSine))
                             .Append(ScaleTo(this, 1, 0.5f).SetEase({Ease::OutBack, 7}))
                             .Start(this);
}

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
        SceneObject& mark = _hoopStatusUIList[i]->Object();
        mark.SetActive(i < hoopCount);
        mark.Rectangle()->SetAnchoredPosition({(static_cast<float>(i) + 0.5f) * distance - width / 2, 6});
        _hoopStatusUIList[i]->SetIsHoopDunked(false);
    }
}

void MinigameDunkLevelInfoUI::SetIsHoopDunked(int hoopIndex)
{
    if (hoopIndex >= 0 && hoopIndex < _hoopCount)
        _hoopStatusUIList[hoopIndex]->SetIsHoopDunked(true);
}

Ref<MinigameDunkLevelInfoUI> ui::DunkLevelInfo(const Area& top)
{
    const auto info = top.Add<MinigameDunkLevelInfoUI>();
    info->_levelText = top.Label(Top(216, 600, 92), TextStyle::Title, "", 66);
    info->_plate = top.Image(Top(312, 300, 108), "eggs/hud_plate");
    for (auto& hoopStatusUI : info->_hoopStatusUIList)
    {
        const Area mark(Image(info->_plate, Centre(76, 76), "dunk/hoop_mark"));
        hoopStatusUI = mark.Add<MinigameDunkHoopStatusUI>();
        hoopStatusUI->_hoopStatusDunkedImage = mark.Image(At(0, -2, 76, 80), "dunk/hoop_mark_tick");
    }
    return info;
}
