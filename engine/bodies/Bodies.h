#pragma once
#include <initializer_list>

class Body;

// Moves all bodies, 50 times in a second of the game.
class Bodies
{
public:
    static constexpr float Gravity = 9.81f; // units a second, each second

    // Bodies of a layer meet those of these layers only. At first all layers meet; a scene that needs
    // it otherwise says so when it is built.
    static void LayerMeetsOnly(int layer, std::initializer_list<int> others);
    static bool DoLayersMeet(int layer, int other);

    // For the frame loop.
    static void Reset();
    static void BeginStep();          // before OnFixedUpdate, which sees where the bodies really are
    static void FinishStep();
    static void Glide(float progress); // from the step before the last one to the last

private:
    friend class Body;
    static void Add(Body& body);
    static void Remove(Body& body);
};
