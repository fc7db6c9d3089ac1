/*
 * Hands the owner's callback a scale for each child of the scroll view's content, blended by
 * horizontal distance from the viewport's middle, then lays the content out again.
 */
#include "GameLogic/ui/UIScrollScale.h"

#include "Engine/Math/Blend.h"
#include "Engine/Ui/Layout.h"
#include "GameLogic/ui/UICenterOnChild.h"

namespace TzGame {

void UIScrollScale::Init(ScrollView* view, float centerScale, float borderScale, float borderRange) {
  m_view = view;
  m_centerScale = centerScale;
  m_borderScale = borderScale;
  m_borderRange = borderRange;
  Update();
}

void UIScrollScale::Update() {
  UiRect* content = m_view ? m_view->Content() : nullptr;
  if (content == nullptr) return;
  const std::vector<SceneObject*>& children = content->Object().Children();
  for (size_t i = 0; i < children.size(); ++i) {
    const float distance = std::abs(OffsetFromViewportCenter(*m_view, *children[i]).x);
    // With scales 1 and 0.8 and a range of 200, a child 100 away gets 0.9.
    m_callback(*children[i], Lerp(m_centerScale, m_borderScale, distance / m_borderRange));
  }
  Layout::Rebuild(*content);
}

}  // namespace TzGame
