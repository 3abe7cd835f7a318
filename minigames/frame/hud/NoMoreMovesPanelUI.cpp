/*
 * Builds and plays the notice that ends a lost board. The builders make a full-size dark image and
 * a message group and leave both hidden; the sequence switches them on and fades them, and ResetUI
 * brings back the hidden state.
 */
#include "minigames/frame/hud/NoMoreMovesPanelUI.h"

#include "foundation/ui/kit/Area.h"

// The sequence is stopped first, or it could go on changing the alphas that are set to zero here.
void NoMoreMovesPanelUI::ResetUI()
{
    StopNoMoreMovesSequence();
    _backgroundImage->SetColor(Color::Black().WithAlpha(0));
    _message->Alpha = 0;
    _backgroundImage->Object().SetActive(false);
    _message->Object().SetActive(false);
}

// Takes 2.5 s: 0.5 to darken, 1 for the message to appear and 1 for it to go. The background isn't
// faded back. The caller can use the returned tween to follow the end.
Tween NoMoreMovesPanelUI::StartNoMoreMovesSequence()
{
    _backgroundImage->Object().SetActive(true);
    _message->Object().SetActive(true);
    return _noMoreMovesSequence.Start(Sequence()
        .Append(FadeTo(Ref<Visual>(_backgroundImage), 0.75f, 0.5f).SetEase(Ease::Linear))
        .Append(FadeTo(_message, 1, 1))
        .Append(FadeTo(_message, 0, 1).SetEase(Ease::InQuad)));
}

Ref<NoMoreMovesPanelUI> ui::NoMoreMovesPanel(Parent hud)
{
    const Area place = Area(hud).Box(Fill(), "NoMoreMoves");
    const auto panel = place.Add<NoMoreMovesPanelUI>();
    place.Add<SortingGroup>()->Order = 101; // over the cover that a refused offer leaves
    panel->_backgroundImage = Block(place, Fill(), Color::Black().WithAlpha(0));
    // Keeps touches from the board below while the image is active.
    panel->_backgroundImage->TakesTouches = true;
    panel->_message = place.Box(Fill(), "Message").Add<UiGroup>();
    // Needs both references, so it comes last.
    panel->ResetUI();
    return panel;
}

Ref<NoMoreMovesPanelUI> ui::NoMoreMovesPanel(Parent hud, Sprite picture, float width, const std::string& firstLine,
                                             const std::string& secondLine)
{
    const auto panel = NoMoreMovesPanel(hud);
    // Built below the group, so that its one Alpha fades the picture and both lines together.
    const Area message(panel->_message);
    Image(message, At(0, 160, width, width), picture)->KeepsAspect = true;
    message.Label(At(0, -100, 1000, 190), TextStyle::Title, firstLine, 150);
    message.Label(At(0, -250, 1000, 190), TextStyle::Title, secondLine, 150);
    return panel;
}
