// Where a scene object stands: position, rotation and scale, in its parent's space and in the world.
#pragma once

#include "Engine/Math/Quaternion.h"
#include "Engine/Scene/Component.h"

namespace Engine {

class Transform : public Component {
 public:
  static constexpr std::string_view kTypeName = "Transform";

  // Virtual, because an interface rectangle derives its position from its anchors.
  virtual Vector3 LocalPosition() const { return m_localPosition; }
  virtual void SetLocalPosition(Vector3 position) { m_localPosition = position; }
  Quaternion LocalRotation() const { return m_localRotation; }
  void SetLocalRotation(Quaternion rotation) { m_localRotation = rotation; }
  Vector3 LocalScale() const { return m_localScale; }
  void SetLocalScale(Vector3 scale) { m_localScale = scale; }
  // At the parent's origin, unturned and unscaled.
  void ResetLocal();

  Vector3 Position() const;
  void SetPosition(Vector3 position);
  Quaternion Rotation() const;
  void SetRotation(Quaternion rotation);
  // Its own scale times that of all its ancestors.
  Vector3 WorldScale() const;

  Vector3 Right() const { return Rotation() * Vector3::Right(); }
  Vector3 Up() const { return Rotation() * Vector3::Up(); }
  Vector3 Forward() const { return Rotation() * Vector3::Forward(); }
  void SetForward(Vector3 forward) { SetRotation(Quaternion::LookRotation(forward)); }
  void LookAt(Vector3 point) { SetForward(point - Position()); }
  void TurnAbout(Vector3 ownAxis, float degrees);

  Vector3 PointToWorld(Vector3 point) const;
  Vector3 PointToLocal(Vector3 point) const;

  Transform* Parent() const;

  void ListFields(Fields& fields) override;
  // Its object has been given another parent, or none.
  virtual void OnParentChanged() {}
  // A component or a child of its object has come, gone, changed its place, or been switched on or off.
  virtual void OnPartsChanged() {}

 private:
  Vector3 m_localPosition;
  Quaternion m_localRotation;
  Vector3 m_localScale = Vector3::One();
};

}  // namespace Engine
