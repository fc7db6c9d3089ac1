/*
 * Finds the root's rectangle and builds the fill that red() repeats, which does nothing once its
 * node is gone.
 */
#include "GameLogic/ui/UIBase.h"

#include "Engine/Ui/UiRect.h"
#include "GameLogic/ui/RedPoint.h"

namespace TzGame {

UiRect* UIBase::transform() const { return UiRect::Of(m_root); }

Delegate<void()> UIBase::RedPointFill(SceneObject* node, const Delegate<bool()>& test) {
  return [holder = Ref<SceneObject>(node), test] {
    if (!holder) return;
    const bool shown = test();
    // Until the test first holds, no red point is asked for and the node is merely hidden.
    if (shown) EnsureRedPoint(*holder);
    holder->SetActive(shown);
  };
}

}  // namespace TzGame
