/*
 * Turns the damage around a player into rage in his actor data, up to a configured limit. Awake
 * reads the tuning values and subscribes to two events: ProcessDamage fills the rage, and the
 * LingQi skill event empties it and starts a cooldown. FixedUpdate counts that cooldown down, and
 * m_isCD blocks any gain until it ends. The seconds left are copied to RageDeclineTime in the
 * data, from where Start can resume them.
 */
#include "BattleCore/combat/actors/PlayerEntityRageCmpt.h"

#include "BattleCore/combat/damage/DamageInfo.h"
#include "BattleCore/kernel/actor/ActorData.h"
#include "BattleCore/kernel/actor/ActorEntityHelper.h"
#include "BattleCore/kernel/battle/BattleContext.h"
#include "BattleCore/kernel/config/LingQiConfigMgr.h"

namespace BattleCore {

bool PlayerEntityRageCmpt::IsCanUseSkill() const { return Data().Rage() >= m_rageLimit; }

void PlayerEntityRageCmpt::Awake() {
  const LingQiConfigMgr& params = LingQiConfigMgr::Instance();
  m_maxNeedDamagePercent = params.GetFloatParam(LingQiFuncParam::LINGQI_PARAM_2);
  m_rageOnceAddValue = params.GetIntParam(LingQiFuncParam::LINGQI_PARAM_3);
  m_rageLimit = params.GetIntParam(LingQiFuncParam::LINGQI_PARAM_4);
  m_rageCDKeepTime = params.GetFloatParam(LingQiFuncParam::LINGQI_PARAM_9);
  AddEventListener<ActorEntityEventType::ProcessDamage, &PlayerEntityRageCmpt::ProcessDamage>();
  AddEventListener<ActorEntityEventType::UseLingQiSkill, &PlayerEntityRageCmpt::OnPlayLingQiSkill>();
}

// The cooldown of the last stage goes on.
void PlayerEntityRageCmpt::Start() {
  // The data hold whole seconds, so less than 1 means that there is nothing to resume.
  if (Data().RageDeclineTime < 1) return;
  m_isCD = true;
  m_rageCDTime = Data().RageDeclineTime;
}

// A cooldown that is configured as 0 never ends, on the server as well.
void PlayerEntityRageCmpt::FixedUpdate() {
  if (Context().IsBattleFinish || !m_isCD || m_rageCDTime <= 0) return;
  m_rageCDTime = TSMath::Max(m_rageCDTime - Context().deltaTime, 0);
  // The fraction stays in m_rageCDTime; the data get a whole number.
  Data().RageDeclineTime = m_rageCDTime.AsInt();
  if (m_rageCDTime > 0) return;
  m_isCD = false;
  // Start resumes a cooldown without touching the rage, so whatever the data still hold is cleared
  // here.
  Data().SetRage(0);
  SendRageChanged();
}

// Only the hits of an enemy that is after a player count, and they are measured against that player's HP.
void PlayerEntityRageCmpt::ProcessDamage(ActorEntity* caster, DamageInfo& damage, const SkillImpactData&,
                                         const SkillImpactSource*) {
  // Damage that arrives during the cooldown or at full rage is not saved up for later.
  if (!alive(caster) || Player().IsDied() || m_isCD || IsCanUseSkill()) return;
  if (damage.damage <= 0 || !ActorEntityHelper::IsPlayerActor(caster->Target())) return;
  const FP damagePerStep = caster->Target()->Data->AttrData().MaxHP * m_maxNeedDamagePercent;
  // Hits too small for a step add up here until together they reach one.
  m_totalSufferDamage += damage.damage;
  if (damagePerStep <= 0 || m_totalSufferDamage < damagePerStep) return;

  // For example, with 100 damage per step and 5 rage per step, a total of 250 gives 2 steps, so 10
  // rage, and leaves 50 for the next step.
  const FP steps = FP::Floor(m_totalSufferDamage / damagePerStep);
  Data().SetRage(Data().Rage() + (m_rageOnceAddValue * steps).AsInt());
  if (IsCanUseSkill()) Data().RageDeclineTime = 0;
  SendRageChanged();
  const FP remainder = m_totalSufferDamage - steps * damagePerStep;
  // At the limit the leftover is dropped, so that the next filling starts from nothing.
  m_totalSufferDamage = Data().Rage() == m_rageLimit ? FP::Zero : TSMath::Max(remainder, 0);
}

void PlayerEntityRageCmpt::OnPlayLingQiSkill() {
  Data().SetRage(0);
  // Both data fields must be set before SendRageChanged, which reads its numbers from them.
  Data().RageDeclineTime = m_rageCDKeepTime.AsInt();
  m_rageCDTime = m_rageCDKeepTime;
  m_isCD = true;
  SendRageChanged();
}

void PlayerEntityRageCmpt::SendRageChanged() {
  Player().SendVisualEvent(EntityVisualEvent::PLAYER_ENTITY_RAGE_CHG,
                           EntityRageChangeParam{Data().Rage(), Data().RageDeclineTime}, VisualDelivery::Merged);
}

}  // namespace BattleCore
