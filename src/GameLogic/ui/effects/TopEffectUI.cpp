/*
 * Plays timed effects in a top window and destroys them when their time is up. The manager opens
 * the window on demand and passes the request on; OnUpdate then removes what has expired and,
 * while the time scale is 0, advances the rest by hand. End times are in unscaled time, so a pause
 * doesn't prolong an effect.
 */
#include "GameLogic/ui/effects/TopEffectUI.h"

#include "Engine/Frame/Clock.h"
#include "GameBase/ui/UIEffectSortingLayer.h"
#include "GameBase/util/DEngineUtil.h"
#include "GameLogic/app/GameTime.h"
#include "GameLogic/ui/WindowEvents.h"
#include "GameLogic/ui/effects/CommonEffectConfigMgr.h"
#include "GameLogic/ui/effects/UIEffectHelper.h"

namespace TzGame {

void TopEffectUI::PlayUIEffect(CommonEffectID effectId, const std::string& source) {
  if (CheckRepeat(effectId, source)) return;
  const ResDef::CommonEffectConfig* row = CommonEffectConfigMgr::Instance().GetCommonEffectConfig(effectId);
  SceneObject* effect = row ? UIEffectHelper::Instance().CreateUIEffectGoById(effectId, m_rectTopAnchors) : nullptr;
  if (effect == nullptr) return;
  effect->GetOrAdd<UIEffectSortingLayer>();
  // Started at 10 with a DurTime of 2, it ends in the first update after 12.
  m_effects.push_back({source, effectId, effect, GameTime::unscaledTime + row->DurTime});
}

bool TopEffectUI::CheckRepeat(CommonEffectID effectId, const std::string& source) const {
  const auto isSame = [&](const TopEffectData& effect) {
    return effect.effectId == effectId && effect.source == source;
  };
  // Requests without a source never count as repeats, so their effects may overlap.
  return !source.empty() && std::ranges::any_of(m_effects, isSame);
}

void TopEffectUI::OnCreate() { m_lastTime = GameTime::unscaledTime; }

void TopEffectUI::OnUpdate() {
  const float now = GameTime::unscaledTime;
  for (const TopEffectData& effect : m_effects) {
    if (effect.endTime < now) {
      UIEffectHelper::Instance().DestroyGoUiEffect(effect.object);
    } else if (effect.object && Clock::Scale() == 0) {
      DEngineUtil::UnscaleUpdate(*effect.object, now - m_lastTime);
    }
  }
  // Uses the same test and the same `now` as the loop, so exactly the entries handled there as
  // expired go. Erasing inside the loop would invalidate it.
  std::erase_if(m_effects, [now](const TopEffectData& effect) { return effect.endTime < now; });
  m_lastTime = now;
}

void TopEffectUIMgr::PlayUIEffect(CommonEffectID effectId, const std::string& source) {
  ShowWith(&TopEffectUI::PlayUIEffect, effectId, source);
}

}  // namespace TzGame
