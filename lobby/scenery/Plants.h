#pragma once

namespace Plants
{
constexpr int Layer = 8; // of their colliders: a pet finds out by it what it has stepped into
}
