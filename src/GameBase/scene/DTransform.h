// Chores with positions, meshes and mounts that take more than one call on a transform.
#pragma once

#include <cstdint>
#include <span>

#include "Engine/Scene/Transform.h"
#include "GameBase/EngineNames.h"

namespace Engine {
class Camera;
}

namespace TzGame::DTransform {

// The level way from `pos2` to `pos1`, not normalised.
constexpr Vector3 GetXZForward(Vector3 pos1, Vector3 pos2) { return {pos1.x - pos2.x, 0, pos1.z - pos2.z}; }
// `src` at the height of `dest`.
constexpr Vector3 SetXZ(Vector3 dest, Vector3 src) { return {src.x, dest.y, src.z}; }
// Whether the two directions lie further apart than the angle.
bool CompareVectorDegree(Vector3 v1, Vector3 v2, float radians);

// Lays the vertices of a flat mesh that stands at `rootTrans` just above the ground.
void UpdateVertexOnGround(std::span<Vector3> vertices, const Transform& rootTrans, uint32_t groundLayerMask);
// Divides x and z, which undoes a scale of the mesh's object.
void UpdateVertexScale(std::span<Vector3> vertices, float scale);

// Moves the parent of the rider's point onto the mount's point, and gives it a quarter turn about its own x axis.
void BindTransform(const Transform* tranActorBind, const Transform* transHorseBind);
// The scale, at most `maxScale`, at which an element of 100 units in the scene keeps its size on the screen.
float CalUIScale(const Camera& camera, const Transform& element, float maxScale);

}  // namespace TzGame::DTransform
