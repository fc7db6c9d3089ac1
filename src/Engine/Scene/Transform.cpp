/*
 * Converts between an object's local placement and the world by way of its ancestors. Only local
 * values are stored and world ones are worked out at each call, so moving a parent needs no update
 * below it.
 */
#include "Engine/Scene/Transform.h"

#include "Engine/Scene/Fields.h"
#include "Engine/Scene/SceneObject.h"

namespace Engine {

void Transform::ResetLocal() {
  SetLocalPosition({});
  m_localRotation = {};
  m_localScale = Vector3::One();
}

Vector3 Transform::Position() const { return PointToWorld({}); }

void Transform::SetPosition(Vector3 position) {
  SetLocalPosition(Parent() ? Parent()->PointToLocal(position) : position);
}

Quaternion Transform::Rotation() const { return Parent() ? Parent()->Rotation() * m_localRotation : m_localRotation; }

// Solves world = parent * local for local: with the parent turned by 90 degrees and 120 wanted
// about the same axis, 30 remain.
void Transform::SetRotation(Quaternion rotation) {
  m_localRotation = Parent() ? Parent()->Rotation().Inverse() * rotation : rotation;
}

Vector3 Transform::WorldScale() const { return Parent() ? Scaled(Parent()->WorldScale(), m_localScale) : m_localScale; }

// Multiplying on the right makes the axis the object's own; on the left it would be the parent's.
void Transform::TurnAbout(Vector3 ownAxis, float degrees) {
  m_localRotation = m_localRotation * Quaternion::AngleAxis(degrees, ownAxis);
}

// Each level scales, turns, then moves: 1 along an axis, with scale 2, no turn and position 5,
// becomes 7.
Vector3 Transform::PointToWorld(Vector3 point) const {
  for (const Transform* space = this; space != nullptr; space = space->Parent()) {
    point = space->LocalPosition() + space->m_localRotation * Scaled(point, space->m_localScale);
  }
  return point;
}

// Undoes the topmost ancestor first, and each level in reverse order: 7 - 5 = 2, and 2 / 2 = 1.
Vector3 Transform::PointToLocal(Vector3 point) const {
  if (Parent()) point = Parent()->PointToLocal(point);
  return Unscaled(m_localRotation.Inverse() * (point - LocalPosition()), m_localScale);
}

Transform* Transform::Parent() const { return Object().Parent() ? &Object().Parent()->GetTransform() : nullptr; }

void Transform::ListFields(Fields& fields) {
  fields("position", m_localPosition);
  fields("rotation", m_localRotation);
  fields("scale", m_localScale);
}

}  // namespace Engine
