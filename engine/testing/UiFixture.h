#pragma once
#include "engine/testing/EngineFixture.h"
#include "engine/ui/UiBuilder.h"

// Plays like a person: with fingers and a keyboard, on what is to be seen.
class UiFixture : public EngineFixture
{
protected:
    void SetUp() override;
    FrameHooks Hooks() override;

    // The middle of a control. It fails the test when something else would take the touch.
    void Tap(ui::Parent control);
    void Tap(const std::string& label);
    void TapAt(Vector2 screen);

    void PressAt(Vector2 screen, int finger = 0); // each lasts one frame
    void MoveFinger(Vector2 screen, int finger = 0);
    void ReleaseAt(Vector2 screen, int finger = 0);
    void Drag(Vector2 from, Vector2 to, double seconds = 0.2);

    void Type(const std::string& text);
    void PressKey(const std::string& key);

    // What is to be seen: texts of active objects.
    bool Sees(const std::string& text);
    std::string Read(const std::string& objectName);

    // Of a control's middle, in pixels, y up.
    static Vector2 PlaceOf(ui::Parent control);

private:
    Ref<Text> FindText(const std::function<bool(const Text&)>& test);
};
