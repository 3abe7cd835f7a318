/*
 * Takes a picture of the scene at a requested size by giving the screen that size, laying
 * everything out anew, rendering, and putting the former size back.
 */
#include "engine/testing/Screenshot.h"

#include "engine/app/Window.h"
#include "engine/lists/Layout.h"
#include "engine/render/Graphics.h"
#include "engine/render/Renderer.h"
#include "engine/render/Screen.h"

namespace
{
void OpenGraphics()
{
    static Window& window = *new Window; // until the program ends
    if (!Graphics::IsReady())
        window.Open("", {64, 64}, true);
}

void Resize(Vector2 size)
{
    Screen::SetNative(size, {{0, 0}, size});
    Layout::LayOutAll();
}
} // namespace

Picture TakeScreenshot(int width, int height)
{
    // Read before OpenGraphics, so that a window opened there can't alter what is restored.
    const Vector2 before = Screen::NativeSize();
    OpenGraphics();
    Resize({static_cast<float>(width), static_cast<float>(height)});
    Picture picture = Renderer::TakePicture();
    Resize(before);
    return picture;
}

void SaveScreenshot(const std::string& file, int width, int height)
{
    WritePng(file, TakeScreenshot(width, height));
}
