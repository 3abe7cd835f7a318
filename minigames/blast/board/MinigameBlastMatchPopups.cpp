/*
 * Shows the points, the praise and the combo count of a clear on pooled popups, each handed back
 * by the last step of its own tween. A clear with a combo above 1 shows the combo first, and the
 * end of that popup starts the points and the praise; otherwise these two start at once, each
 * after its own delay. Praise needs two lines or more, and the points then move up to make room
 * for it.
 */
#include "minigames/blast/board/MinigameBlastMatchPopups.h"

#include <algorithm>

#include "engine/canvas/UiGroup.h"
#include "engine/pool/ObjectPool.h"
#include "engine/tween/TweenTargets.h"
#include "foundation/ui/kit/Palette.h"
#include "minigames/blast/board/BlastColors.h"
#include "minigames/blockpuzzle/feedback/RaisedText.h"

namespace
{
constexpr float BesideReaction = 0.562f; // points above, the word below

// In the world.
constexpr float ScoreWidth = 2.6f;
constexpr float ReactionWidth = 5.3f;
constexpr float ComboWidth = 4.3f;

// Seconds for each stage of Fade, in the order they run. The ease shapes only the scale, while the
// alpha runs evenly from firstAlpha to 1. Even with a firstAlpha of 1 nothing is seen during the
// delay, because the scale is still 0.
struct Timing
{
    float delay;
    float growing;
    float hold;
    float fading;
    Ease ease = Ease::OutBack;
    float firstAlpha = 0;
};

struct Praise
{
    const char* word;
    const char* picture;
    float size;
};
// From two lines upward, so the last entry serves five lines and more.
constexpr std::array Praises{Praise{"GOOD!", "blast/praise_good", 78}, Praise{"GREAT!", "blast/praise_great", 82},
                             Praise{"EXCELLENT!", "blast/praise_excellent", 74},
                             Praise{"AMAZING!", "blast/praise_amazing", 76}};

// Holds the parts of all three kinds of popup. A template sets the group and only those parts it
// builds, so a popup may be passed only to functions that use the parts of its kind.
class Popup : public Component
{
public:
    Ref<UiGroup> _group;
    Ref<RaisedText> _word;
    Ref<RaisedText> _number;
    Ref<Text> _text;
    Ref<Image> _shadow;
    Ref<Image> _plate;
};

Ref<Popup> AddPopup(const ui::Area& area)
{
    const auto popup = area.Add<Popup>();
    popup->_group = area.Add<UiGroup>();
    return popup;
}

const Template ScoreTemplate{"BlastScorePopup", [](SceneObject& parent)
{
    const ui::Area area = ui::Area(parent).Box(ui::Centre(600, 160), "Points");
    const auto popup = AddPopup(area);
    popup->_number = ui::RaisedLabel(area, ui::Centre(600, 140), "+0123456789", 100, Palette::Paper, 7);
    return popup;
}};

const Template ReactionTemplate{"BlastReactionPopup", [](SceneObject& parent)
{
    const ui::Area area = ui::Area(parent).Box(ui::Centre(600, 140), "Praise");
    const auto popup = AddPopup(area);
    // The shadow is the plate's own picture set 10 lower, so both must change pictures together.
    popup->_shadow = area.Image(ui::At(0, -10), Praises[0].picture);
    popup->_plate = area.Image(ui::Centre(), Praises[0].picture);
    popup->_text = area.Label(ui::Centre(600, 110), TextStyle::Title);
    return popup;
}};

const Template ComboTemplate{"BlastComboPopup", [](SceneObject& parent)
{
    const ui::Area area = ui::Area(parent).Box(ui::Centre(800, 400), "Combo");
    const auto popup = AddPopup(area);
    popup->_word = ui::RaisedLabel(area, ui::Centre(800, 170), "Combo", 124, Palette::Yellow, 9);
    popup->_number = ui::RaisedLabel(area, ui::At(0, 78, 800, 180), "×23456789", 132, Palette::Paper, 9);
    return popup;
}};

void PrepareMatchReactionText(const Popup& popup, const BlastClear& clear)
{
    // Two lines give min(4, 1) - 1 = 0, the first praise; five and six lines both give 3, the
    // last. A single line would wrap below zero, which is why ShowReactionPopup returns before it
    // gets here.
    const Praise& praise = Praises[std::min(Praises.size(), static_cast<std::size_t>(clear.lines.Count()) - 1) - 1];
    const Color dark = BlastColors::DarkOf(clear.color);
    for (const auto& [plate, color] : {std::pair{popup._shadow, dark}, {popup._plate, BlastColors::LightOf(clear.color)}})
    {
        plate->SetSprite(praise.picture);
        // The rectangle takes the new picture's size, or a reused popup would squeeze it into the
        // size of the one before.
        plate->Object().Rectangle()->SetSizeDelta(Sprite(praise.picture).Size());
        plate->SetColor(color);
    }
    popup._text->SetText(praise.word);
    popup._text->Size = praise.size;
    popup._text->OutlineColor = dark;
}

// The first one is a word alone.
void SetComboCountText(const Popup& popup, int count)
{
    // A combo of 4 arrives here as 3 and reads ×3, with the word moved down and shrunk to make
    // room. Both cases set text, position and scale in full, because a pooled popup still has
    // those of its last use.
    popup._number->SetText(count > 1 ? "×" + std::to_string(count) : "");
    popup._word->Object().Rectangle()->SetAnchoredPosition({0, count > 1 ? -37.0f : 0.0f});
    popup._word->Object().SetLocalScale(count > 1 ? 0.9f : 1);
}

Tween Fade(const Pooled<Popup>& popup, const Timing& timing)
{
    // Set at once and not as a step of the tween: a reused popup comes back at full scale and
    // would otherwise keep it through the delay.
    popup->Object().SetLocalScale(0);
    popup->_group->Alpha = timing.firstAlpha;
    return Sequence()
        .AppendInterval(timing.delay)
        .Append(ScaleTo(popup->Object(), 1, timing.growing).SetEase(timing.ease))
        .Join(FadeTo(popup->_group, 1, timing.growing).SetEase(Ease::Linear))
        .AppendInterval(timing.hold)
        .Append(FadeTo(popup->_group, 0, timing.fading).SetEase(Ease::Linear))
        .AppendCallback([popup] { ObjectPool::Return(popup); });
}
} // namespace

void MinigameBlastMatchPopups::OnStart()
{
    for (const Template* popup : {&ScoreTemplate, &ReactionTemplate, &ComboTemplate})
        ObjectPool::DrawAhead(*popup, Object());
}

void MinigameBlastMatchPopups::ShowClear(const BlastClear& clear, Vector2 place)
{
    if (clear.combo > 1)
        return ShowComboPopup(clear, place);
    ShowScorePopup(clear, place, false);
    ShowReactionPopup(clear, place, false);
}

void MinigameBlastMatchPopups::ShowComboPopup(const BlastClear& clear, Vector2 place)
{
    const auto popup = ObjectPool::Take<Popup>(ComboTemplate, Object(), RaisedText::PlaceInSight(place, ComboWidth), {0, 0, 6});
    SetComboCountText(*popup, clear.combo - 1); // the second clear in a row is the first combo
    popup->Object().SetLocalScale(0);
    // The steps add up to 1.179 seconds before the points appear. The callback holds copies of the
    // clear and the place, since the caller's own may be gone by then.
    Sequence()
        .AppendInterval(0.163f)
        .Append(ScaleTo(popup->Object(), 1, 0.25f).SetEase(Ease::OutBack))
        .AppendInterval(0.6f)
        .Append(ScaleTo(popup->Object(), 0, 0.166f).SetEase(Ease::InBack))
        .AppendCallback([this, popup, clear, place]
    {
        ObjectPool::Return(popup);
        ShowScorePopup(clear, place, true);
        ShowReactionPopup(clear, place, true);
    }).Start(this);
}

void MinigameBlastMatchPopups::ShowScorePopup(const BlastClear& clear, Vector2 place, bool isAfterCombo)
{
    const bool isPraised = clear.lines.Count() > 1;
    // With praise, both popups ask for the same width and so get the same middle; the points then
    // go 0.562 above it and the word 0.562 below.
    const Vector2 middle = RaisedText::PlaceInSight(place, isPraised ? ReactionWidth : ScoreWidth);
    const auto popup = ObjectPool::Take<Popup>(ScoreTemplate, Object(), middle + Vector2{0, isPraised ? BesideReaction : 0});
    popup->_number->SetText((isAfterCombo ? "+" : "") + std::to_string(clear.shownPoints));
    const Timing alone{0.63f, 0.133f, 0.35116f, 0.097f, Ease::Linear};
    // Chosen to match the praise's timing: 0.6624 + 0.1294 + 0.35116 and 0.6786 + 0.291 + 0.17336
    // both come to 1.14296, so points and word begin to fade together. Change one and the other
    // has to follow.
    const Timing withPraise{0.6624f, 0.1294f, 0.35116f, 0.097f, Ease::Linear};
    // After a combo there is no delay, because the combo popup has already taken up the wait.
    Fade(popup, isAfterCombo ? Timing{0, 0.25f, 0.5f, 0.25f} : isPraised ? withPraise : alone).Start(this);
}

void MinigameBlastMatchPopups::ShowReactionPopup(const BlastClear& clear, Vector2 place, bool isAfterCombo)
{
    if (clear.lines.Count() < 2)
        return;
    const Vector2 middle = RaisedText::PlaceInSight(place, ReactionWidth);
    const auto popup = ObjectPool::Take<Popup>(ReactionTemplate, Object(), middle - Vector2{0, BesideReaction});
    PrepareMatchReactionText(*popup, clear);
    const Ease swing(Ease::OutBack, 2);
    // The alpha starts at 1, so the word only swells into view, while the points also fade in.
    Fade(popup, isAfterCombo ? Timing{0, 0.25f, 0.5f, 0.25f, swing, 1} : Timing{0.6786f, 0.291f, 0.17336f, 0.097f, swing, 1}).Start(this);
}
