#pragma once
#include "engine/core/Vector.h"

// Follows a target like a spring that never swings past it. `velocity` is kept by the caller
// between the calls; a speed limit of 0 or less means none.
float SmoothDamp(float position, float target, float& velocity, float smoothTime, float deltaTime, float maxSpeed = 0);
Vector2 SmoothDamp(Vector2 position, Vector2 target, Vector2& velocity, float smoothTime, float deltaTime, float maxSpeed = 0);
