/*
 * Shows words over the board that grow, rise, shrink and go back to the object pool. ShowClear
 * chooses between the counts of lines and of moves in a row and leaves the rest to ShowCount;
 * ShowBestScore takes a word without a count and adds confetti. Both end in Rise, which runs the
 * whole life of a word. The tween kept in _bestScore tells BelowBestScore whether that word is
 * still up, so that counted words keep below it.
 */
#include "minigames/blockpuzzle/feedback/BlockMatchPopups.h"

#include "engine/tween/TweenTargets.h"
#include "foundation/ui/kit/Palette.h"
#include "foundation/view/ParticleSpawner.h"
#include "minigames/blockpuzzle/feedback/RaisedText.h"

class BlockPopup : public Component
{
public:
    // Set by AddPopup for the combo and the streak. The best score's popup leaves it empty, so
    // code that writes a count must take one of the other two templates.
    Ref<RaisedText> _count;
};

namespace
{
constexpr float WordDepth = 11;
// Goes to RaisedText::PlaceInSight, which with this width keeps the middle of a word within 2.6 of
// the board's.
constexpr float WordWidth = 4.8f; // in the world
constexpr Vector2 BestScorePlace{0, 0.9f};
constexpr Vector2 ConfettiPlace{0, 1.4f};
constexpr float ConfettiSeconds = 4;

// A word with a count above it.
Ref<BlockPopup> AddPopup(SceneObject& parent, const char* word, Color color)
{
    const ui::Area area = ui::Area(parent).Box(ui::Centre(800, 400), word);
    const auto popup = area.Add<BlockPopup>();
    ui::RaisedLabel(area, ui::At(0, -44, 800, 190), word, 140, color, WordDepth);
    // The sample text stands here only until ShowCount writes the real count.
    popup->_count = ui::RaisedLabel(area, ui::At(0, 98, 800, 220), "×23456789", 165, Palette::Paper, WordDepth);
    return popup;
}

const Template ComboTemplate{"BlockComboPopup", [](SceneObject& parent)
{
    return AddPopup(parent, "Combo", Palette::Yellow);
}};

const Template StreakTemplate{"BlockStreakPopup", [](SceneObject& parent)
{
    return AddPopup(parent, "Streak", Palette::Orange);
}};

const Template BestScoreTemplate{"BlockBestScorePopup", [](SceneObject& parent)
{
    const ui::Area area = ui::Area(parent).Box(ui::Centre(800, 500), "BestScore");
    const float line = 148;
    ui::RaisedLabel(area, ui::At(0, line, 800, 210), "Best", 161, Palette::Paper, WordDepth);
    ui::RaisedLabel(area, ui::At(0, 0, 800, 210), "Score", 161, Palette::Paper, WordDepth);
    ui::RaisedLabel(area, ui::At(0, -line, 800, 220), "Ever!", 177, Palette::Yellow, WordDepth);
    return area.Add<BlockPopup>();
}};

Ref<ParticleEffect> AddConfetti(SceneObject& parent, Vector2 place, const char* picture)
{
    SceneObject& object = parent.AddChild("Confetti");
    object.SetLocalPosition(place);
    const auto effect = object.Add<ParticleEffect>();
    effect->Settings = {.Picture = picture,
                        .Burst = 9,
                        .Area = {160, 300},
                        .Spread = 120,
                        .Speed = {250, 700},
                        .Gravity = 600,
                        .Drag = 0.6f,
                        .Life = {1.4f, 2.8f},
                        .Size = {16, 32},
                        .Colors = {Palette::Yellow, Palette::Orange, Palette::Pink, Palette::Green, Palette::Cyan, Palette::Purple, Color::White()},
                        .Rotation = {0, 360},
                        .Spin = {-300, 300}};
    return effect;
}

// The confetti's settings are on six children, three pictures on each side, 390 from the middle.
// The effect that the spawner itself names keeps its default settings.
const Template ConfettiTemplate{"BlockBestScoreParticle", [](SceneObject& parent)
{
    SceneObject& object = parent.AddChild("BestScoreParticle");
    const auto spawner = object.Add<ParticleSpawner>();
    spawner->ParticleSystem = object.Add<ParticleEffect>();
    for (const float side : {-390.0f, 390.0f})
        for (const char* picture : {"effects/fx_chip", "effects/fx_star", "effects/fx_dot"})
            AddConfetti(object, {side, 0}, picture);
    return spawner;
}};

} // namespace

void BlockMatchPopups::OnStart()
{
    for (const Template* word : {&ComboTemplate, &StreakTemplate, &BestScoreTemplate})
        ObjectPool::DrawAhead(*word, Object());
}

void BlockMatchPopups::ShowClear(int matchCount, int streak, Vector2 place)
{
    // Lines in one move go before moves in a row: 2 lines in the fifth move show "Combo ×2", 1
    // line in the third shows "Streak ×3", and 1 line in the first shows nothing.
    if (matchCount < 2 && streak < 2)
        return;
    // The former word gives way at once, even in the middle of its rise. Without this setting,
    // words that follow quickly are on screen together.
    if (_showOnlyOneStreakMatchPopup)
        ObjectPool::Return(_lastCount);
    _lastCount = matchCount >= 2 ? ShowCount(ComboTemplate, matchCount, place) : ShowCount(StreakTemplate, streak, place);
}

Pooled<BlockPopup> BlockMatchPopups::ShowCount(const Template& word, int count, Vector2 place)
{
    // The first step may shift the word sideways, the second may lower it; neither touches the
    // other's axis.
    const Vector2 middle = BelowBestScore(RaisedText::PlaceInSight(place, WordWidth));
    const auto popup = ObjectPool::Take<BlockPopup>(word, Object(), middle, {0, 0, 6});
    popup->_count->SetText("×" + std::to_string(count));
    Rise(popup, 1, 0.475f, 0.75f);
    return popup;
}

void BlockMatchPopups::ShowBestScore()
{
    // The tween is kept because BelowBestScore asks it, for as long as it runs, whether to make
    // room.
    _bestScore = Rise(ObjectPool::Take<BlockPopup>(BestScoreTemplate, Object(), BestScorePlace), _bestScoreSize, 0.4f, 1);
    ObjectPool::Take<ParticleSpawner>(ConfettiTemplate, Object(), ConfettiPlace)->PlayParticle(ConfettiSeconds);
}

Vector2 BlockMatchPopups::BelowBestScore(Vector2 place) const
{
    // The limit moves down as the word grows larger: at size 1 it is 0.9 - 4 = -3.1. A word meant
    // for 2 then stands at -3.1, while one meant for -4 stays there.
    const float highest = BestScorePlace.y - 4 * _bestScoreSize;
    return {place.x, _bestScore.IsRunning() ? std::min(place.y, highest) : place.y};
}

// It grows, rises, and is gone a moment after it has risen.
Tween BlockMatchPopups::Rise(const Pooled<BlockPopup>& popup, float size, float height, float seconds)
{
    // It starts from nothing, whatever scale the pooled object had before.
    popup->Object().SetLocalScale(0);
    // With the 0.75 seconds of a counted word: it grows until 0.3, rises from 0.25 to 1, shrinks
    // until 1.25 and is then returned. The rise begins before the growth has ended, so the two
    // flow into each other. The goal of the rise is worked out here from the present position, so
    // the popup must already stand at its place.
    return Sequence()
        .Append(ScaleTo(popup->Object(), size, 0.3f).SetEase(Ease::OutBack))
        .Insert(0.25f, MoveYTo(popup->Object(), popup->Object().Position().y + height, seconds).SetEase(Ease::OutBack))
        .Insert(0.25f + seconds, ScaleTo(popup->Object(), 0, 0.25f).SetEase(Ease::InBack))
        .AppendCallback([popup] { ObjectPool::Return(popup); })
        .Start(this);
}
