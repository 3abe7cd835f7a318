#include "foundation/ui/widgets/RotateCountText.h"

#include "engine/pool/ObjectPool.h"
#include "foundation/ui/kit/TextStyle.h"

void RotateCountText::Init(int rotateCount, Vector2 position)
{
    Text->SetText("+" + std::to_string(rotateCount));
    Object().SetPosition({position.x, position.y + 0.5f, 0});
    After(1.5f, [this] { ObjectPool::Return(Object()); });
}

const Template RotateCountTextTemplate{"RotateCountText", [](SceneObject& parent)
{
    constexpr float worldUnitsPerUnit = 0.01f;
    const auto label = ui::Label(parent, ui::Centre(300, 100), "", ui::LetteringOf(TextStyle::Title, 60));
    label->Object().SetLocalScale(worldUnitsPerUnit);
    const auto count = label->Object().Add<RotateCountText>();
    count->Text = label;
    return count;
}};
