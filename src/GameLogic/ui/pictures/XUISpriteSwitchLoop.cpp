/*
 * Activates one child by index and hides the others, going back to the first after the last.
 */
#include "GameLogic/ui/pictures/XUISpriteSwitchLoop.h"

namespace TzGame {

void XUISpriteSwitchLoop::Rest() {
  // Without children the index wraps round, but ShowOnly then has nothing to loop over.
  ShowOnly(m_root->Children().size() - 1);
  m_nextIndex = 0;
}

void XUISpriteSwitchLoop::SwitchSprite() {
  ShowOnly(m_nextIndex);
  if (++m_nextIndex >= m_root->Children().size()) m_nextIndex = 0;
}

void XUISpriteSwitchLoop::ShowOnly(size_t index) {
  const std::vector<SceneObject*>& children = m_root->Children();
  for (size_t i = 0; i < children.size(); ++i) children[i]->SetActive(i == index);
}

}  // namespace TzGame
