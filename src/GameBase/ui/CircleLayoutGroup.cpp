/*
 * Spaces an object's children evenly on a circle around its origin, counting from the top.
 */
#include "GameBase/ui/CircleLayoutGroup.h"

#include "Engine/Scene/Fields.h"
#include "Engine/Scene/SceneObject.h"

namespace TzGame {

void CircleLayoutGroup::Reposition() {
  // A radius below 1 leaves the children where they are.
  if (m_radius < 1) return;
  const std::vector<SceneObject*>& children = Object().Children();
  const Vector3 top{0, static_cast<float>(m_radius), 0};
  for (size_t i = 0; i < children.size(); ++i) {
    // With 4 children and m_rotate 0 the angles are 0, 90, 180 and 270.
    const float degrees = 360 / static_cast<float>(children.size()) * static_cast<float>(i) + m_rotate;
    const Quaternion turn =
        Quaternion::AngleAxis(m_direction == Direction::Right ? -degrees : degrees, Vector3::Forward());
    children[i]->GetTransform().SetLocalPosition(turn * top);
  }
}

void CircleLayoutGroup::ListFields(Fields& fields) {
  fields("m_radius", m_radius);
  fields("m_rotate", m_rotate);
  fields("m_direction", m_direction);
}

}  // namespace TzGame
