/*
 * Turns what the battle core tells of an actor's buffs into effects, a rim of light and a boss's
 * icons. The bind event has to come first: it carries a struct that is filled here with delegates,
 * through which adding, removing, triggering and visibility then arrive. Buffs with a visual row
 * are kept in one list, and the looping effects, the rim and the boss's ids are all worked out
 * from it.
 */
#include "GameLogic/scene/buff/BuffVisualCmpt.h"

#include <algorithm>

#include "BattleCore/combat/buffs/BufferItem.h"
#include "GameLogic/app/DLogger.h"
#include "GameLogic/events/IBattleUI.h"
#include "GameLogic/scene/actor/GameActor.h"
#include "GameLogic/scene/buff/BuffConfigMgr.h"
#include "GameLogic/scene/effect/EffectSys.h"
#include "GameProto/ResDef/BuffVisualConfig.h"
#include "QorProtoBase/Find.h"

namespace TzGame {

using BattleCore::BufferItem;

void BuffVisualCmpt::Awake() {
  AddEntityEventListener(EntityVisualEvent::ACTOR_BUFF_VISUAL_BIND, Bind<&BuffVisualCmpt::OnBuffVisualBind>(this));
}

// No end effects: they would have nobody to follow.
void BuffVisualCmpt::OnDestroy() { SetAllBuffVisiable(false); }

// Through delegates, which do nothing once this component has ended.
void BuffVisualCmpt::OnBuffVisualBind(const EntityVisualEventParam& param) {
  // An event with any other payload is ignored.
  const auto* bind = std::get_if<BattleCore::EntityBuffVisualBind>(&param);
  if (!bind) return;
  *bind->visualInter = {
      .OnBuffAdd = Delegate<void(const BufferItem&)>(Bind<&BuffVisualCmpt::OnBuffAdd>(this)),
      .OnBuffRmv = Delegate<void(int32_t)>(Bind<&BuffVisualCmpt::OnBuffRmv>(this)),
      .OnBuffTriggerEffect = Delegate<void(const BufferItem&)>(Bind<&BuffVisualCmpt::OnBuffTriggerEffect>(this)),
      .OnVisibleChange = Delegate<void(bool)>(Bind<&BuffVisualCmpt::SetAllBuffVisiable>(this)),
  };
}

void BuffVisualCmpt::OnBuffAdd(const BufferItem& buff) {
  const ResDef::BuffVisualConfig* config = BuffConfigMgr::Instance().GetBuffVisualConfig(buff.BuffID);
  // Without a visual row the buff is not listed, so its removal and its triggers later find
  // nothing, and a boss's ids leave it out.
  if (!config) return;
  m_listBuffVisual.push_back({buff.BuffID, config});
  // A new item starts as not visible, so this counts as a change and creates its effects.
  SetVisible(m_listBuffVisual.back(), true);
  if (config->HaveHighLight) RefreshBuffRimEffect();
  if (OwnActor().IsBoss()) IBattleUI::OnAddBuffImpactForBoss(BuffIds());
}

void BuffVisualCmpt::OnBuffRmv(int32_t buffId) {
  // If the same id was added twice, the older item goes and the newer stays.
  const auto item = std::ranges::find(m_listBuffVisual, buffId, &BuffVisualItem::m_buffID);
  if (item == m_listBuffVisual.end()) return;
  // Refers to the table's row, not to the item, so it can still be used after the erase.
  const ResDef::BuffVisualConfig& config = *item->m_visualConfig;
  // Must come before the erase, since the item holds the only ids by which its effects can be
  // ended.
  SetVisible(*item, false);
  m_listBuffVisual.erase(item);
  // After the erase, so that the removed buff no longer counts; if no other has a rim, this clears
  // it.
  if (config.HaveHighLight) RefreshBuffRimEffect();
  CreateBuffEndEffect(config);
  if (OwnActor().IsBoss()) IBattleUI::OnRemoveBuffImpactForBoss(BuffIds());
}

void BuffVisualCmpt::OnBuffTriggerEffect(const BufferItem& buff) {
  const auto* item = FindIn(m_listBuffVisual, &BuffVisualItem::m_buffID, buff.BuffID);
  if (item == nullptr) return;
  const ResDef::BuffEffectDef& effect = item->m_visualConfig->TriggerEffect;
  // The id is dropped here, so the effect has to end by itself. A duration of 0 would mean no end,
  // hence 1 second in its place.
  if (!effect.Effect.empty()) CreateBuffEffect(effect, effect.DurTime > 0 ? effect.DurTime : 1);
}

void BuffVisualCmpt::SetAllBuffVisiable(bool visible) {
  for (BuffVisualItem& item : m_listBuffVisual) SetVisible(item, visible);
}

void BuffVisualCmpt::SetVisible(BuffVisualItem& item, bool visible) const {
  // A repeated call changes nothing, so effects are not created twice.
  if (std::exchange(item.m_visible, visible) == visible) return;
  // Empties the list while its old ids are being ended. When the item is just becoming visible,
  // there are none.
  for (const uint64_t effectId : std::exchange(item.m_effectList, {}))
    EffectSys::Instance().DelayDetroyEffect(effectId);
  if (!visible) return;
  for (const ResDef::BuffEffectDef& effect : item.m_visualConfig->Effect) {
    // The first empty entry ends the list: with A, empty, C only A is shown.
    if (effect.Effect.empty()) break;
    // With a DurTime of 0 the effect lasts until its id is used to end it, so the id is kept.
    item.m_effectList.push_back(CreateBuffEffect(effect, effect.DurTime));
  }
}

void BuffVisualCmpt::CreateBuffEndEffect(const ResDef::BuffVisualConfig& config) const {
  const ResDef::BuffEffectDef& effect = config.EndEffect;
  if (effect.Effect.empty()) return;
  // Nobody would ever destroy it.
  if (effect.DurTime <= 0) {
    return DLogger::EditorFatal("BuffVisualID[{0}] EndDurTime[{1}] must bigger than 0", config.BuffVisualID,
                                effect.DurTime);
  }
  CreateBuffEffect(effect, effect.DurTime);
}

// Creates an effect that follows the actor's dummy at the row's offset. A caller that gives no
// positive duration must keep the id.
uint64_t BuffVisualCmpt::CreateBuffEffect(const ResDef::BuffEffectDef& effect, float seconds) const {
  const EffectPos position(OwnActor(), effect.EffectDummy, {effect.OffsetX, effect.OffsetY, effect.OffsetZ});
  return EffectSys::Instance().CreateFollowingEffect(effect.Effect, position, Quaternion(),
                                                     {.duration = seconds, .syncRot = effect.EffectSyncRotate != 0});
}

// The newest buff that has a rim decides.
void BuffVisualCmpt::RefreshBuffRimEffect() const {
  // Stays empty if no listed buff has a rim, which tells the listeners so.
  std::optional<BuffVisualHighLightData> rim;
  for (const BuffVisualItem& item : m_listBuffVisual) {
    if (!item.m_visualConfig->HaveHighLight) continue;
    const ResDef::BuffVisualHighLight& light = item.m_visualConfig->HighLight;
    rim = {{light.HitFlashColorR, light.HitFlashColorG, light.HitFlashColorB}, -light.HitFlashBias};
  }
  OwnActor().Event.BuffImpactRimEffect(rim);
}

// In order of arrival, with an id repeated if its buff is listed twice.
std::vector<int32_t> BuffVisualCmpt::BuffIds() const {
  std::vector<int32_t> ids;
  for (const BuffVisualItem& item : m_listBuffVisual) ids.push_back(item.m_buffID);
  return ids;
}

}  // namespace TzGame
