#pragma once
#include <string>
#include <vector>

#include "engine/core/Time.h"
#include "engine/scene/Template.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Text.h"

// Icons that come up at a place, fly into a bar one after the other, and count its number up. They move on
// real time, so also while a game is paused.
class FlyingIcons : public Component
{
public:
    // Set by the template.
    Template Icon;
    Ref<UiRect> Start;    // they come up here, unless the caller says otherwise
    Ref<UiRect> Target;   // the bar's icon: shakes at each arrival
    Ref<Text> NumberText; // counted up
    Ref<Text> AmountText; // "+20", rises beside the bar; optional

    // What differs from bar to bar.
    int MostIcons = 5;
    Vector2 Scatter{60, 60};         // up to this far from their place, to each side
    float GrownScale = 1.75f;        // after GrowSeconds
    float ArrivalScale = 1.25f;      // after ShrinkSeconds more, when it arrives
    float GrowSeconds = 0.2f;
    float ShrinkSeconds = 0.8f;
    float Overshoot = 1;             // by which an icon first draws back
    float StartDelay = Time::FixedStep;
    float IconInterval = 0.05f;
    bool SendsInRealTime = false;    // true: the next icon comes also while the game is paused
    float AmountRise = 50;
    float AmountRiseSeconds = 1.5f;
    float AmountFadeDelay = 1.25f;
    std::string NumberPattern = "{0}";
    std::string ArrivalSound;        // "ui_coin", "ui_crystal"

    int Number() const { return _number; } // as it is shown
    void SetNumber(int number);

    // Counts `amount` up from the shown number, in equal whole shares; the last icon brings `finalNumber`.
    // `from` is a place in the world, (0, 0) stands for Start. Lands those before first.
    void Fly(int amount, int finalNumber, Vector2 from = {}, Callback<> onArrived = {});
    void ShowAmount(int amount);

    // What flies arrives now, what wasn't sent yet never comes. Before you reckon an amount from Number().
    void Land();
    bool IsFlying() const { return _sending.IsRunning() || !_flying.empty(); }

protected:
    void OnCreate() override;

private:
    struct FlyingIcon
    {
        Ref<SceneObject> icon;
        Tween flight;
    };
    Routine Send(int count, Vector2 from);
    Wait Pause(float seconds) const;
    void SendIcon(Vector2 from);
    void Arrive(Ref<SceneObject> icon);

    int _number = 0;
    int _share = 0;        // of one icon
    int _awaited = 0;      // icons of this flight that haven't arrived
    int _finalNumber = 0;
    Callback<> _onArrived;
    RoutineHandle _sending;
    std::vector<FlyingIcon> _flying;
    Vector3 _targetScale{1, 1, 1};
    Vector2 _amountPlace;
};
