#include "minigames/frame/older/ComboRankFeedbackTextController.h"

#include <cmath>
#include <cstdio>

#include "engine/core/Time.h"
#include "engine/tween/TweenTargets.h"

namespace
{
bool BeginsLetter(char byte)
{
    return (byte & 0xC0) != 0x80; // UTF-8
}

std::string ColorTag(const Color& color)
{
    char tag[24];
    const auto byte = [](float share) { return static_cast<unsigned>(share * 255 + 0.5f); };
    std::snprintf(tag, sizeof tag, "<color=#%02X%02X%02X>", byte(color.r), byte(color.g), byte(color.b));
    return tag;
}
} // namespace

void ComboRankFeedbackTextController::ShowComboRankFeedbackTextWithColor(const std::string& comboRankFeedbackInfoText,
                                                                         Vector3 startPosition, Color color,
                                                                         float moveOffsetY, bool isTimeIndependent)
{
    _texture.clear();
    Show(comboRankFeedbackInfoText, startPosition, color, moveOffsetY, isTimeIndependent);
}

void ComboRankFeedbackTextController::ShowComboRankFeedbackTextWithAnimatedTexture(
    const std::string& comboRankFeedbackInfoText, Vector3 startPosition, const ColorRow& texture, Vector2 textureScale,
    Vector2 textureSpeed, float moveOffsetY, bool isTimeIndependent)
{
    _texture = texture;
    _textureScale = textureScale.x;
    _textureSpeed = textureSpeed.x;
    _textureOffset = 0;
    Show(comboRankFeedbackInfoText, startPosition, Color::White(), moveOffsetY, isTimeIndependent);
}

void ComboRankFeedbackTextController::HideComboRankFeedbackText()
{
    _sequence.Kill();
    _comboRankFeedbackText->Object().SetActive(false);
}

void ComboRankFeedbackTextController::Show(const std::string& line, Vector3 startPosition, Color color,
                                           float moveOffsetY, bool isTimeIndependent)
{
    HideComboRankFeedbackText();
    _line = line;
    SceneObject& text = _comboRankFeedbackText->Object();
    _comboRankFeedbackText->SetText(line);
    _comboRankFeedbackText->SetColor(color);
    text.Rectangle()->SetAnchoredPosition({startPosition.x, startPosition.y});
    text.SetLocalScale(0);
    text.SetActive(true);

    Sequence sequence;
    sequence.Append(ScaleTo(text, 1, 0.1f))
        .Append(AnchoredMoveYTo(text, startPosition.y + moveOffsetY, 1.25f))
        .Append(FadeTo(Ref<Visual>(_comboRankFeedbackText), 0, 0.2f))
        .SetUnscaled(isTimeIndependent)
        .OnComplete([this] { _comboRankFeedbackText->Object().SetActive(false); })
        .Start(this);
    _sequence = sequence;
}

// Each letter has the colour of its place in the row.
void ComboRankFeedbackTextController::OnUpdate()
{
    if (_texture.empty() || !_sequence.IsRunning())
        return;
    _textureOffset += Time::UnscaledDelta() * _textureSpeed;
    std::string colored;
    for (std::size_t i = 0; i < _line.size(); ++i)
    {
        if (BeginsLetter(_line[i]))
            colored += (i > 0 ? "</color>" : "") + ColorTag(ColorAt(static_cast<float>(i) / _line.size()));
        colored += _line[i];
    }
    _comboRankFeedbackText->SetText(colored + "</color>");
}

Color ComboRankFeedbackTextController::ColorAt(float place) const
{
    const float inRow = place * _textureScale + _textureOffset;
    const float index = (inRow - std::floor(inRow)) * _texture.size();
    const auto left = static_cast<std::size_t>(index) % _texture.size();
    return Lerp(_texture[left], _texture[(left + 1) % _texture.size()], index - std::floor(index));
}
