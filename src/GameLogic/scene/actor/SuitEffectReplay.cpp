/*
 * Switches the effect off and on whenever the interval has passed, and on each tick sets the
 * trails from the widths stored at construction. A frame timer drives this; it is bound to this
 * object, so the destructor ends it first.
 */
#include "GameLogic/scene/actor/SuitEffectReplay.h"

#include "Engine/Effects/Trail.h"
#include "GameLogic/app/GameTime.h"

namespace TzGame {

SuitEffectReplay::SuitEffectReplay(Engine::SceneObject& effect, float intervalSeconds)
    : m_effect(effect), m_intervalSeconds(intervalSeconds), m_lastRefreshTime(GameTime::time) {
  for (Engine::Trail* trail : effect.GetAllBelow<Engine::Trail>()) m_trails.push_back({trail, trail->widthFactor});
  ScaleTrails(effect.GetTransform().WorldScale().x);
  m_timer = GameTimerMgr::Instance().CreateLoopFrameTimer("ActorEffectModel", Bind<&SuitEffectReplay::Update>(this));
}

SuitEffectReplay::~SuitEffectReplay() {
  GameTimerMgr::Instance().DestroyTimer(m_timer);
  ScaleTrails(1);
}

void SuitEffectReplay::Update() {
  if (!m_effect || !m_effect->IsActive()) return;
  if (GameTime::time - m_lastRefreshTime > m_intervalSeconds) {
    m_effect->SetActive(false);
    m_effect->SetActive(true);
    m_lastRefreshTime = GameTime::time;
  }
  ScaleTrails(m_effect->GetTransform().WorldScale().x);
}

void SuitEffectReplay::ScaleTrails(float scale) const {
  // Multiplies the stored width, not the present one, so repeated calls do not add up: 0.5 at
  // scale 2 stays 1.
  for (const TrailRendererData& trail : m_trails) {
    if (trail.Comp) trail.Comp->widthFactor = trail.OriginalWidth * scale;
  }
}

}  // namespace TzGame
