// Position, rotation and scale of an entity; every change is reported to its visual.
#pragma once

#include "QorFixLib/TSQuaternion.h"
#include "QorFixLib/TSVector.h"
#include "QorFixLib/TSVector2.h"

namespace BattleCore {

class Entity;

class EntityTransform {
 public:
  explicit EntityTransform(Entity& owner) : m_entity(owner) {}

  const TSVector& Position() const { return m_position; }
  TSVector2 Position2d() const { return {m_position.x, m_position.z}; }
  void SetPosition(const TSVector& position);

  // A second position that some entities keep, such as where a bullet came from.
  const TSVector& SourcePosition() const { return m_sourcePosition; }
  void SetSourcePosition(const TSVector& position);

  // All zero until it is first set, which turns vectors like the identity.
  const TSQuaternion& Rotation() const { return m_rotation; }
  void SetRotation(const TSQuaternion& rotation);

  const TSVector& Forward() const { return m_forward; }
  void SetForward(const TSVector& forward);

  const TSVector& Scale() const { return m_scale; }
  void SetScale(const TSVector& scale);
  void SetScale(FP scale) { SetScale(TSVector(scale, scale, scale)); }

  // Places the entity, and tells the visual at once that it is to jump there.
  void SetInitPos(const TSVector& position, const TSVector& initForward);

  TSVector TransformPoint(const TSVector& point) const { return m_position + m_rotation * point; }

 private:
  void Assign(TSVector& field, const TSVector& value);
  void ReportChange();

  TSVector m_position;
  TSVector m_forward{0, 0, 1};  // m_rotation times (0, 0, 1), which is read far more often than it changes
  TSQuaternion m_rotation{0, 0, 0, 0};
  TSVector m_sourcePosition;
  TSVector m_scale{1, 1, 1};
  Entity& m_entity;
};

}  // namespace BattleCore
