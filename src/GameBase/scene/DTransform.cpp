/*
 * Helpers that compare directions, fit mesh vertices to the ground or a scale, seat a rider and
 * size elements for the screen. They keep no state and write straight into the vertices or
 * transforms they get.
 */
#include "GameBase/scene/DTransform.h"

#include "Engine/Render/Camera.h"
#include "GameBase/scene/DPhysics.h"

namespace TzGame::DTransform {

bool CompareVectorDegree(Vector3 v1, Vector3 v2, float radians) {
  // The cosine falls as the angle grows, so a smaller dot product means a wider angle. For 60
  // degrees the limit is 0.5, and perpendicular directions, with 0, pass.
  return Dot(v1.Normalized(), v2.Normalized()) < std::cos(radians);
}

void UpdateVertexOnGround(std::span<Vector3> vertices, const Transform& rootTrans, uint32_t groundLayerMask) {
  constexpr float kLift = 0.12f;
  const Vector3 root = rootTrans.Position();
  for (Vector3& vertex : vertices) {
    // Where no ground is found the root's own height stands in, which leaves the vertex at the
    // lift alone.
    vertex.y = DPhysics::CastPositionOntoGround(root + vertex, groundLayerMask).value_or(root).y - root.y + kLift;
  }
}

void UpdateVertexScale(std::span<Vector3> vertices, float scale) {
  for (Vector3& vertex : vertices) vertex = Unscaled(vertex, {scale, 1, scale});
}

void BindTransform(const Transform* tranActorBind, const Transform* transHorseBind) {
  Transform* rider = tranActorBind ? tranActorBind->Parent() : nullptr;
  if (!rider || !transHorseBind) return;
  rider->SetPosition(transHorseBind->Position() - tranActorBind->LocalPosition());
  rider->SetRotation(transHorseBind->Rotation());
  // Must follow SetRotation, which would overwrite the turn.
  rider->TurnAbout(Vector3::Right(), 90);
}

float CalUIScale(const Camera& camera, const Transform& element, float maxScale) {
  constexpr float kElementSize = 100;
  constexpr float kDesignHeight = 540;
  const Vector3 center = camera.WorldToScreenPoint(element.Position());
  // On a screen 1080 high this is 100 pixels, so the measured stretch is 200 wide. If that spans
  // 150 units in the scene, the scale is 1.5.
  const Vector3 half = Vector3::Right() * (camera.PixelSize().y / kDesignHeight * kElementSize / 2);
  const float width = (camera.ScreenToWorldPoint(center + half) - camera.ScreenToWorldPoint(center - half)).Length();
  return std::min(width / kElementSize, maxScale);
}

}  // namespace TzGame::DTransform
