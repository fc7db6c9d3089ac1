/*
 * Stores the transform and reports changes to the owning entity. The change events are merged, so
 * several changes between two flushes leave a single one pending. Forward is derived from the
 * rotation, and SetRotation is where both are written together.
 */
#include "BattleCore/kernel/entity/EntityTransform.h"

#include "BattleCore/kernel/entity/Entity.h"

namespace BattleCore {

void EntityTransform::SetPosition(const TSVector& position) { Assign(m_position, position); }

void EntityTransform::SetSourcePosition(const TSVector& position) { Assign(m_sourcePosition, position); }

void EntityTransform::SetScale(const TSVector& scale) { Assign(m_scale, scale); }

// Reports without comparing, so setting the same rotation again still sends an event.
void EntityTransform::SetRotation(const TSQuaternion& rotation) {
  m_rotation = rotation;
  m_forward = rotation * TSVector::forward;
  ReportChange();
}

void EntityTransform::SetForward(const TSVector& forward) {
  if (forward != m_forward) SetRotation(TSQuaternion::LookRotation(forward));
}

void EntityTransform::SetInitPos(const TSVector& position, const TSVector& initForward) {
  // Written without Assign because SetRotation reports the change in any case. Position and
  // rotation are both in place before the event that is delivered at once, so the visual can read
  // the final values.
  m_position = position;
  SetRotation(TSQuaternion::LookRotation(initForward));
  m_entity.SendVisualEvent(EntityVisualEvent::BASE_TRANSFROM_INIT_POS, VisualDelivery::MergedAtOnce);
}

void EntityTransform::Assign(TSVector& field, const TSVector& value) {
  if (field == value) return;
  field = value;
  ReportChange();
}

void EntityTransform::ReportChange() {
  m_entity.SendVisualEvent(EntityVisualEvent::BASE_TRANSFROM_CHANGE, VisualDelivery::Merged);
}

}  // namespace BattleCore
