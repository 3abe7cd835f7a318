#pragma once
#include "engine/render/SpriteView.h"

class Template;

// A child of `parent` that shows a sprite in the course's measure.
Ref<SpriteView> AddCoursePicture(SceneObject& parent, Sprite sprite, int order);

// One tile of the ground, which is solid. It looks as if it went on beyond both ends.
constexpr Vector2 GroundSize{180.9333f, 50};
SceneObject& AddGround(SceneObject& parent, Vector2 place);

extern const Template PipeCrystalTemplate;  // stands in a gap
extern const Template BonusCrystalTemplate; // larger, and shines
