/*
 * Passes moves on to the body, and drops them when there is none.
 */
#include "QorFixLib/Physics2D/PhyObject.h"

#include "QorFixLib/Physics2D/Body.h"

namespace BattleCore {

PhyObject::PhyObject(std::string name, int32_t layer) : name(std::move(name)), layer(layer) {}

// Defined here because unique_ptr needs the complete Body to delete it.
PhyObject::~PhyObject() = default;

void PhyObject::SetPosition(TSVector2 position) {
  if (m_body) m_body->SetPosition(position);
}

void PhyObject::SetForward(TSVector2 forward) {
  if (m_body) m_body->SetForward(forward);
}

}  // namespace BattleCore
