/*
 * Keeps the clip rectangles of registered effects current from a late frame timer. CheckClipEffect
 * records an effect with its masks and renderers; UpdateTime drops destroyed effects and passes on
 * new ones at once, the others at intervals. DoClipEffect touches the renderers only after a
 * change, and RmvScrollRect ends both the tracking and the clipping.
 */
#include "GameLogic/ui/effects/UIClipEffectMgr.h"

#include "GameLogic/app/GameTime.h"

namespace TzGame {
namespace {

constexpr float kCheckIntervalSeconds = 0.05f;

std::vector<Ref<UiRect>> MasksAbove(const SceneObject& effect) {
  std::vector<Ref<UiRect>> masks;
  // The walk starts at the effect itself, so a mask on it counts too.
  for (const SceneObject* object = &effect; object != nullptr; object = object->Parent()) {
    UiRect* rect = UiRect::Of(object);
    if (rect != nullptr && rect->Clips()) masks.emplace_back(rect);
  }
  return masks;
}

}  // namespace

void UIClipEffectMgr::CheckClipEffect(SceneObject* effect) {
  if (effect == nullptr) return;
  effect->SetName(std::to_string(effect->InstanceId()));
  std::vector<Ref<UiRect>> masks = MasksAbove(*effect);
  if (masks.empty()) return;
  // An effect that is registered already keeps its old masks and renderers; to collect them anew,
  // call RmvScrollRect first.
  m_effects.try_emplace(effect->InstanceId(),
                        ClippedEffect{effect, std::move(masks), EffectClipping::ActiveRenderers(*effect)});
}

void UIClipEffectMgr::RmvScrollRect(const SceneObject* effect) {
  if (effect == nullptr) return;
  const auto removed = m_effects.extract(effect->InstanceId());
  if (removed) EffectClipping::SetClipRect(removed.mapped().renderers, std::nullopt);
}

void UIClipEffectMgr::StartTimer() {
  if (!GameTimer::IsNull(m_timer)) return;
  m_timer =
      GameTimerMgr::Instance().CreateLoopFrameLateTimer("UIClipEffectMgr", Bind<&UIClipEffectMgr::UpdateTime>(this));
}

void UIClipEffectMgr::UpdateTime() {
  // With frames of 0.02 seconds, every third one checks all effects.
  const bool checkAll = GameTime::unscaledTime - m_lastCheckTime > kCheckIntervalSeconds;
  if (checkAll) m_lastCheckTime = GameTime::unscaledTime;
  // Has to come before the loop, since DoClipEffect uses the object without a test.
  std::erase_if(m_effects, [](const auto& entry) { return !entry.second.object; });
  for (auto& [instanceId, effect] : m_effects) {
    if (checkAll || effect.isNew) DoClipEffect(effect);
  }
}

// Only the effect is watched: a mask that moves alone goes unnoticed.
void UIClipEffectMgr::DoClipEffect(ClippedEffect& effect) {
  const bool isActive = effect.object->IsActiveInHierarchy();
  const bool toggled = std::exchange(effect.wasActive, isActive) != isActive;
  const bool forced = std::exchange(effect.isNew, false) || toggled;

  const Vector3 position = effect.object->GetTransform().Position();
  // The exchange stands first so that the position is stored even when the update is forced. The
  // rectangle below follows the same order.
  if (std::exchange(effect.lastPosition, position) == position && !forced) return;
  const Vector4 clipRect = EffectClipping::CalcClipRect(effect.masks);
  if (std::exchange(effect.lastClipRect, clipRect) == clipRect && !forced) return;
  EffectClipping::SetClipRect(effect.renderers, clipRect);
}

}  // namespace TzGame
