/*
 * Holds one effect at a time, made by id or by template path, with a host widget that is created
 * on first need. A request for the effect already shown only renews its sorting; any other clears
 * the slot before it builds. An empty m_path marks an effect made by id, which is how the methods
 * tell the two kinds apart.
 */
#include "GameLogic/ui/effects/EffectSlot.h"

#include "GameBase/ui/UIParticleMaskBehaviour.h"
#include "GameLogic/ui/effects/UIClipEffectMgr.h"
#include "GameLogic/ui/effects/UIEffectHelper.h"

namespace TzGame {

void EffectSlot::Show(UIWindowBase& owner, SceneObject* node, CommonEffectID effectId, int sortOrder) {
  if (m_effect && effectId == m_effectId && m_path.empty()) return m_host->ResetSortingLayer();
  Clear();
  if (effectId == CommonEffectID::None || !Prepare(owner, node)) return;
  m_effectId = effectId;
  m_effect = m_host->CreateUIEffectGo(node, effectId, sortOrder);
  if (m_effect) m_effect->GetOrAdd<UIParticleMaskBehaviour>();
}

void EffectSlot::ShowPath(UIWindowBase& owner, SceneObject* node, const std::string& path, int sortOrder) {
  if (m_effect && !path.empty() && path == m_path) return m_host->ResetSortingLayer();
  Clear();
  if (path.empty() || !Prepare(owner, node)) return;
  m_effect = UIEffectHelper::Instance().CreateUIEffectGo(path, node);
  if (!m_effect) return;
  m_path = path;
  m_effect->GetOrAdd<UIParticleMaskBehaviour>();
  m_host->CheckSortingLayer(sortOrder);
  UIClipEffectMgr::Instance().CheckClipEffect(m_effect);
}

void EffectSlot::Clear() {
  // ShowPath registered this effect for clipping itself, so it is taken out here while the object
  // still exists.
  if (m_effect && !m_path.empty()) UIClipEffectMgr::Instance().RmvScrollRect(m_effect);
  UIEffectWidget::RecoveryUIEffectGo(std::exchange(m_effect, nullptr));
  m_effectId = CommonEffectID::None;
  m_path.clear();
}

void EffectSlot::ClipTo(ScrollView* scrollView) {
  // Without a host the call is lost, so it has to follow the first Show or ShowPath.
  if (!m_host) return;
  m_host->SetScrollRect(scrollView);
  m_host->ResetSortingLayer();
}

bool EffectSlot::Prepare(UIWindowBase& owner, SceneObject* node) {
  if (!m_host) m_host = owner.CreateWidget<UIEffectWidget>(node);
  return m_host != nullptr;
}

}  // namespace TzGame
