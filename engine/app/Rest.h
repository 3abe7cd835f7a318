#pragma once

// How long the program sleeps after a frame: while the screen stands still it needs fewer of them.
class Rest
{
public:
    static constexpr double QuietSeconds = 0.25;   // before it begins
    static constexpr double LongestSeconds = 0.05; // some things are looked after in every frame
    static constexpr double Warning = 1.0 / 60;    // a frame before a timer is due, so that what it starts doesn't jump

    // A new picture, or something from the person.
    void Disturb(double now) { _quietSince = now; }

    // 0: the next frame comes as ever.
    double Length(double now, double secondsUntilTimer) const;

private:
    double _quietSince = 0;
};
