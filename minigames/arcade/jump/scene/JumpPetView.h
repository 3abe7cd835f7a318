#pragma once
#include "engine/render/SpriteView.h"
#include "engine/tween/TweenSlot.h"
#include "pets/view/BasePetController.h"

// How the pet looks while it jumps. The second one shows at the other edge of the screen what has left it.
class JumpPetView : public BasePetController
{
public:
    // Set by whoever builds it.
    Ref<SpriteView> _speedLines;

    void ShowFlight(Vector2 velocity); // leans to its side; lines below its feet when it rises fast
    void FlipLeft() { _isFlipped = false; }
    void FlipRight() { _isFlipped = true; }
    void ShowLanding();

private:
    TweenSlot _squeeze{this};
    bool _isFlipped = false;
};

// Its feet are one unit below the object.
void BuildJumpPetView(JumpPetView& pet);
