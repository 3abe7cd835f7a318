#pragma once
#include "engine/canvas/Canvas.h"

// Shows the table's canvas so that its unit is one of the world, however large the screen is.
class TableCamera : public Component
{
public:
    // Set by the template.
    Ref<Camera> View;
    Ref<Canvas> Table;

protected:
    void OnCreate() override;

private:
    void FitView() { View->SetSize(Table->RootSize().y / 2); }
};
