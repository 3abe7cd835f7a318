#include "minigames/zuzariro/board/MinigameSwapHintController.h"

#include <algorithm>
#include <array>

namespace
{
constexpr float Delay = 3;
constexpr float MoveSeconds = 0.225f;
constexpr float BlockSeconds = 4 * MoveSeconds;
constexpr float PauseSeconds = 0.3f; // between the three blocks
constexpr float ShowSeconds = 3 * BlockSeconds + 2 * PauseSeconds;
} // namespace

const MinigameSwapHintData* MinigameSwapHintController::Shown() const
{
    const float cycle = Delay + ShowSeconds;
    const auto index = static_cast<std::size_t>(_seconds / cycle);
    const bool isShowing = _seconds - static_cast<float>(index) * cycle >= Delay;
    return _hints.empty() || !isShowing ? nullptr : &_hints[index % _hints.size()];
}

float MinigameSwapHintController::StepInBlock() const
{
    const float inCycle = std::fmod(_seconds, Delay + ShowSeconds) - Delay;
    const float inBlock = std::fmod(inCycle, BlockSeconds + PauseSeconds);
    return inBlock < BlockSeconds ? inBlock / MoveSeconds : 0;
}

Vector2 MinigameSwapHintController::NudgeOf(Cell cell) const
{
    const auto* hint = Shown();
    const bool isPair = hint && hint->HintMatchType == MinigameSwapMatchTypes::SpecialSwap;
    if (!hint || (cell != hint->Moved && !(isPair && cell == hint->Goal())))
        return {};
    const float way = 1 - std::abs(std::fmod(StepInBlock(), 2.0f) - 1);
    const Cell step = StepTo(hint->Direction);
    const float direction = cell == hint->Moved ? 0.1f : -0.1f; // a pair nudges towards each other
    return Vector2{static_cast<float>(step.column), static_cast<float>(step.row)} * (way * direction);
}

float MinigameSwapHintController::HighlightOf(Cell cell) const
{
    const auto* hint = Shown();
    if (!hint || hint->HintMatchType == MinigameSwapMatchTypes::SpecialSwap ||
        std::ranges::find(hint->Cells, cell) == hint->Cells.end())
        return 0;
    static constexpr std::array<float, 6> levels{0, 0.8f, 0.3f, 0.8f, 0, 0};
    const float step = StepInBlock();
    const auto index = static_cast<std::size_t>(step);
    return Lerp(levels[index], levels[index + 1], step - static_cast<float>(index));
}
