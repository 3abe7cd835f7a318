/*
 * Builds a pair of pipes with a score trigger between them, and changes their distance, colour and
 * solidity. The set's own position is the middle of the gap, and the pipes move up and down from
 * it as children, at once or over a quarter of a second. The template fills in the references that
 * the methods use, so a set has to come from there.
 */
#include "minigames/arcade/flap/course/PipeSetController.h"

#include "engine/bodies/Body.h"
#include "engine/input/Collider.h"
#include "engine/tween/TweenTargets.h"
#include "minigames/arcade/flap/course/CoursePictures.h"
#include "minigames/arcade/flap/flight/MinigameFlapConstants.h"

namespace
{
constexpr float SecondsOfChange = 0.25f;
}

void PipeSetController::SetDistanceBetweenPipes(float distance, bool isAnimated)
{
    const auto moveTo = [&](const Ref<SpriteView>& pipe, float y)
    {
        if (isAnimated)
            LocalMoveTo(pipe, Vector2{0, y}, SecondsOfChange).Start(this);
        else
            pipe->Object().SetLocalPosition(Vector2{0, y});
    };
    // Half the distance to each side keeps the gap centred: 72.9 puts the pivots at 36.45 and
    // -36.45.
    moveTo(_topPipeSpriteRenderer, distance / 2);
    moveTo(_bottomPipeSpriteRenderer, -distance / 2);
}

void PipeSetController::SetPipeColor(Color color, bool isAnimated)
{
    for (const auto& pipe : {_topPipeSpriteRenderer, _bottomPipeSpriteRenderer})
        if (isAnimated)
            ColorTo(pipe, color, SecondsOfChange).Start(this);
        else
            pipe->SetColor(color);
}

void PipeSetController::SetPipeColliderStatus(bool isSolid)
{
    for (const auto& collider : _pipeColliders)
        collider->SetEnabled(isSolid);
}

void PipeSetController::OnEnable()
{
    // A trigger switched off during the last use would otherwise stay off when the set returns.
    _scoreTriggerObject->SetActive(true);
}

namespace
{
constexpr float WidthOfPipe = 11; // less than is seen, as with the pet
constexpr float FromPivotToOpenEnd = 322 / MinigameFlapConstants::UnitsOfCanvas;
constexpr float Endless = 300; // higher than any screen: nobody flies over a pipe

// Up or down from the gap. It has a body of its own, since it moves by itself.
Ref<SpriteView> AddPipe(SceneObject& set, const char* sprite, float direction)
{
    const auto pipe = AddCoursePicture(set, sprite, FlapOrders::Pipes);
    SceneObject& object = pipe->Object();
    object.SetTag(FlapTags::Killer);
    object.Add<Body>()->Kind = BodyKind::Static;
    const auto collider = object.Add<BoxCollider>();
    collider->Size = {WidthOfPipe, Endless};
    // Shifts the long box so that its end meets the pipe's open end. For the top pipe the offset
    // is 150 - 21.47 = 128.53, and the box runs from 21.47 below the pivot to 278.53 above it; the
    // bottom pipe mirrors this.
    collider->Offset = {0, direction * (Endless / 2 - FromPivotToOpenEnd)};
    return pipe;
}
} // namespace

const Template PipeSetTemplate{"PipeSet", [](SceneObject& parent)
{
    SceneObject& object = parent.AddChild("PipeSet");
    const auto set = object.Add<PipeSetController>();
    set->_topPipeSpriteRenderer = AddPipe(object, "flight/pipe_top", 1);
    set->_bottomPipeSpriteRenderer = AddPipe(object, "flight/pipe_bottom", -1);
    set->_pipeColliders = {set->_topPipeSpriteRenderer->Object().Find<Collider>(),
                           set->_bottomPipeSpriteRenderer->Object().Find<Collider>()};

    SceneObject& trigger = object.AddChild("ScoreTrigger");
    trigger.SetTag(FlapTags::ScoreTrigger);
    trigger.Add<Body>()->Kind = BodyKind::Static;
    const auto collider = trigger.Add<BoxCollider>();
    // Not among the pipe colliders, so it keeps working when SetPipeColliderStatus lets the pet
    // through.
    collider->IsTrigger = true;
    collider->Size = {1, Endless};
    set->_scoreTriggerObject = &trigger;
    return set;
}};
