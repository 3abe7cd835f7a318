#pragma once
#include <vector>

#include "engine/tween/Tween.h"
#include "engine/ui/Text.h"

// Unused: a line that pops up, rises and goes, in one colour or with colours that run through its letters.
class ComboRankFeedbackTextController : public Component
{
public:
    using ColorRow = std::vector<Color>;

    // Set by the template.
    Ref<Text> _comboRankFeedbackText;
    ColorRow RainbowTexture;
    ColorRow OrangeGradientTexture;

    void ShowComboRankFeedbackTextWithColor(const std::string& comboRankFeedbackInfoText, Vector3 startPosition,
                                            Color color, float moveOffsetY, bool isTimeIndependent);
    // The row repeats `textureScale.x` times over the line, and moves on by `textureSpeed.x` rows a second.
    void ShowComboRankFeedbackTextWithAnimatedTexture(const std::string& comboRankFeedbackInfoText,
                                                      Vector3 startPosition, const ColorRow& texture,
                                                      Vector2 textureScale, Vector2 textureSpeed, float moveOffsetY,
                                                      bool isTimeIndependent);
    void HideComboRankFeedbackText();

protected:
    void OnCreate() override { HideComboRankFeedbackText(); }
    void OnUpdate() override;

private:
    void Show(const std::string& line, Vector3 startPosition, Color color, float moveOffsetY, bool isTimeIndependent);
    Color ColorAt(float place) const;

    std::string _line;
    ColorRow _texture;
    float _textureScale = 1;
    float _textureSpeed = 0;
    float _textureOffset = 0;
    Tween _sequence;
};
