#pragma once
#include <string>

#include "engine/scene/Component.h"

// Everything that the pets in sight say, within its rectangle. The newest words stand right over their pet, older
// ones rise above them while there is room.
class ChatBubbles : public Component
{
public:
    void Say(SceneObject& pet, const std::string& words); // instead of what it has said before

protected:
    void OnLateUpdate() override;
};
