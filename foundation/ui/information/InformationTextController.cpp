#include "foundation/ui/information/InformationTextController.h"

#include "engine/tween/TweenTargets.h"
#include "foundation/ui/AppCanvas.h"
#include "foundation/ui/GameLayers.h"
#include "foundation/ui/kit/Palette.h"

namespace
{
struct OutlineColors
{
    Color second;
    Color third;
};

OutlineColors ColorsOf(InformationTextTypes type)
{
    switch (type)
    {
    case InformationTextTypes::Error:
        return {Color::FromHex(0x3A0000), Color::FromHex(0xC80000)};
    case InformationTextTypes::Warning:
        return {Color::FromHex(0x573D00), Color::FromHex(0xFFB400)};
    case InformationTextTypes::Success:
        break;
    }
    return {Color::FromHex(0x0C5B22), Color::FromHex(0x29951D)};
}

constexpr float FontSize = 76;

// An outline of this width on each side of the letters.
Ref<Text> AddLayer(ui::Parent parent, float outline, Color outlineColor = Color::White())
{
    const float bothSides = 2 * outline / FontSize;
    const auto layer = ui::Label(parent, ui::Centre(1040, 220), "",
                                 {FontWeight::ExtraBold, FontSize, Color::White(), bothSides, outlineColor});
    layer->LetterSpacing = 0.04f;
    return layer;
}
} // namespace

void InformationTextController::OnCreate()
{
    _audioSource = Object().Add<AudioSource>();
    const auto canvas = ui::AppCanvas(this, "InformationTextCanvas", GameLayers::InformationTexts);
    _informationTextParent = ui::Box(canvas, ui::Centre(), "InformationText");

    const auto shadow = ui::Box(_informationTextParent, ui::At(0, -9), "Shadow");
    shadow->Object().Add<UiGroup>()->Alpha = 0.22f;
    const auto fourth = AddLayer(shadow, 15, Palette::Ink);
    const auto third = AddLayer(_informationTextParent, 15);
    const auto second = AddLayer(_informationTextParent, 9);
    const auto first = AddLayer(_informationTextParent, 0);
    _informationTexts = {first, second, third, fourth};
    HideInfoText();
}

void InformationTextController::ShowInfoText(const std::string& infoText, InformationTextTypes infoTextType,
                                             float startPosY, float moveOffsetY, bool isTimeIndependent)
{
    HideInfoText();
    _audioSource->PlayOneShot("ui_error");
    SetInfoText(infoText);
    SetInfoTextAlpha(1);
    SetInfoTextColorByInfoType(infoTextType);

    _informationTextParent->SetAnchoredPosition({0, startPosY});
    _informationTextParent->Object().SetLocalScale(0);
    _informationTextParent->Object().SetActive(true);

    _informationTextSequence = Sequence();
    _informationTextSequence.Append(ScaleTo(_informationTextParent, 1, 0.1f))
        .Append(AnchoredMoveYTo(_informationTextParent, startPosY + moveOffsetY, 2.6f))
        .Append(FadeInfoText(0, 0.2f, Ease::OutQuad))
        .SetUnscaled(isTimeIndependent)
        .OnComplete([this] { _informationTextParent->Object().SetActive(false); })
        .Start(this);
}

void InformationTextController::HideInfoText()
{
    _informationTextSequence.Kill();
    _informationTextParent->Object().SetActive(false);
}

void InformationTextController::SetInfoText(const std::string& infoText)
{
    for (const auto& layer : _informationTexts)
        layer->SetText(infoText);
}

void InformationTextController::SetInfoTextAlpha(float alpha)
{
    for (const auto& layer : _informationTexts)
        layer->SetAlpha(alpha);
}

void InformationTextController::SetInfoTextColorByInfoType(InformationTextTypes infoTextType)
{
    const auto colors = ColorsOf(infoTextType);
    _informationTexts[1]->OutlineColor = colors.second;
    _informationTexts[2]->OutlineColor = colors.third;
}

Sequence InformationTextController::FadeInfoText(float alpha, float duration, Ease ease) const
{
    Sequence fade;
    for (const auto& layer : _informationTexts)
        fade.Insert(0, FadeTo(layer, alpha, duration).SetEase(ease));
    return fade;
}
