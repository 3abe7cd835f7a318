#pragma once
#include <string>
#include <vector>

#include "engine/core/Vector.h"

enum class TouchPhase
{
    Began,
    Moved,
    Stationary,
    Ended,
    Cancelled
};

struct Touch
{
    int id = 0; // the mouse is touch 0
    TouchPhase phase = TouchPhase::Began;
    Vector2 position; // pixels of the render resolution, y up
    Vector2 delta;    // since the last frame
    Vector2 start;    // where the finger came down

    bool HasEnded() const { return phase == TouchPhase::Ended || phase == TouchPhase::Cancelled; }
};

// What a person has typed: letters, or the name of a key ("Backspace", "Left"), once more for every
// repetition of a held key.
struct Keystroke
{
    std::string text;
    std::string key;
};

// Fingers and keys, as this frame sees them. A press and release between two frames are seen on
// two frames.
class Input
{
public:
    static const std::vector<Touch>& Touches();

    // By the names of the keyboard: "Space", "L", "Left". The phone's back key is "Back" (Escape). A mouse
    // has a "Right Mouse Button" too. While somebody types, no key goes down but for the field: the back key
    // ends the typing, and only the next one closes the page.
    static bool WentDown(const std::string& key);
    static bool IsHeld(const std::string& key);

    // For fields to type into. The window opens the on-screen keyboard while one is wanted.
    static const std::vector<Keystroke>& Keystrokes();
    static bool IsKeyboardWanted();
    static void WantKeyboard(bool isWanted);

    // How far the mouse wheel was turned: 1 is one notch away from the person.
    static float Wheel();
    static Vector2 PointerPosition(); // of the mouse, or of the last touch

    // From the window, a script or a test; they count from the next frame.
    static void Press(int id, Vector2 position);
    static void Move(int id, Vector2 position); // without a press: the mouse hovers
    static void Release(int id, Vector2 position);
    static void CancelTouches();
    static void SetKey(const std::string& key, bool isDown); // again for every repetition
    static void Type(const std::string& text);
    static void TurnWheel(float notches);

    // For the frame loop.
    static void Reset();
    static void BeginFrame();
};
