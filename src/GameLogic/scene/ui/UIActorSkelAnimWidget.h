// A 2D skeleton in a window, drawn just above the window's canvas.
#pragma once

#include "Engine/Render/Renderer.h"
#include "GameLogic/scene/actor/ActorSkelAnimWidget.h"
#include "GameLogic/ui/effects/UIEffectWidget.h"

namespace TzGame {

class UIActorSkelAnimWidget : public UIEffectWidget {
 public:
  static constexpr std::string_view kClassName = "UIActorSkelAnimWidget";

  // An id without a row leaves the model that is shown.
  void UpdateDisplayInfo(uint32_t modelId);
  // Counted from the window's order.
  void SetSortingOrder(int sortingOrder);
  // Negative faces left, positive right.
  void SetForward(int x) const { m_holder.SetForward(x); }
  ActorSkelAnimWidget& Holder() { return m_holder; }

 protected:
  void OnCreate() override;
  void OnDestroy() override;
  void OnSortingOrderChg() override;

 private:
  ActorSkelAnimWidget m_holder;
  Ref<SortingGroup> m_sortingGroup;
  uint32_t m_curModelId = 0;
  int m_sortOrder = 1;
};

}  // namespace TzGame
