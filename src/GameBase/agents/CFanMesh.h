// Builds a strip or a quad from points of the world into the mesh of an object.
#pragma once

#include <array>
#include <span>

#include "Engine/Scene/SceneObject.h"
#include "GameBase/EngineNames.h"

namespace TzGame {

// One edge across a strip.
struct FanSection {
  Vector3 point0, point1;
};

struct RectSection {
  Vector3 LeftUp, RightUp, LeftDown, RightDown;
};

// Both answer false, and change nothing, for an object without a mesh. The mesh's memory is used again.
namespace CFanMesh {

// It takes two sections or more. u runs from the first to the last, v from `point1` to `point0`.
bool BuildFan(const SceneObject& fanDispObject, std::span<const FanSection> sections);
bool BuildRect(const SceneObject& fanDispObject, const RectSection& section);

}  // namespace CFanMesh

}  // namespace TzGame
