#pragma once
#include <functional>
#include <memory>

class Component;
class TweenState;

// Moves all tweens on. For the frame loop and for the tweens themselves.
class TweenSystem
{
public:
    static void Reset();
    static void Step(float scaled, float unscaled);
    static double SecondsUntilDue(); // real ones, until one begins, ends or calls back; 0 while one moves something

    static void Start(std::shared_ptr<TweenState> tween, const Component* owner);
    static void VisitRunning(const std::function<void(TweenState&)>& visit); // also the parts of sequences
};
