/*
 * Has UIEffectHelper make an effect, then sets the draw order of the widget's root and clips what
 * is under it to the scroll view's viewport. Creation and SetScrollRect both end in ClipEffect, so
 * the scroll view may be set before or after the effects are made.
 */
#include "GameLogic/ui/effects/UIEffectWidget.h"

#include "GameLogic/ui/effects/EffectClipping.h"
#include "GameLogic/ui/effects/UIEffectHelper.h"

namespace TzGame {

SceneObject* UIEffectWidget::CreateUIEffectGo(SceneObject* parent, CommonEffectID effectId, int sortOrder) {
  SceneObject* effect = m_root ? UIEffectHelper::Instance().CreateUIEffectGoById(effectId, parent) : nullptr;
  if (effect == nullptr) return nullptr;
  CheckSortingLayer(sortOrder);
  ClipEffect();
  return effect;
}

void UIEffectWidget::RecoveryUIEffectGo(SceneObject* effect) {
  if (effect == nullptr) return;
  // Must come before the destroy call, because it reads the effect's renderers.
  EffectClipping::SetClipRect(EffectClipping::ActiveRenderers(*effect), std::nullopt);
  UIEffectHelper::Instance().DestroyGoUiEffect(effect);
}

void UIEffectWidget::ResetSortingLayer() {
  if (m_sortingLayer) m_sortingLayer->ResetLayer();
}

void UIEffectWidget::CheckSortingLayer(int sortOrder) {
  // One component serves the whole root, so the last order given holds for all its effects.
  if (m_root) m_sortingLayer = m_root->GetOrAdd<UIEffectSortingLayer>();
  ChangeSortOrder(sortOrder);
}

void UIEffectWidget::ChangeSortOrder(int sortOrder) {
  if (m_sortingLayer) m_sortingLayer->m_sortOrder = sortOrder;
  ResetSortingLayer();
}

void UIEffectWidget::SetScrollRect(ScrollView* scrollView) {
  m_scrollView = scrollView;
  ClipEffect();
}

void UIEffectWidget::ClipEffect() {
  const Ref<UiRect> viewport = m_scrollView ? m_scrollView->Viewport() : nullptr;
  if (!viewport || !m_root) return;
  // Covers every active renderer under the root, so older effects get the present rectangle too.
  EffectClipping::SetClipRect(EffectClipping::ActiveRenderers(*m_root), EffectClipping::CalcClipRect({&viewport, 1}));
}

}  // namespace TzGame
