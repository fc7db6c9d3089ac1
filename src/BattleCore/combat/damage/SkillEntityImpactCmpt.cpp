/*
 * Takes a skill hit through a fixed chain: MP gain or HP loss, then the visual's callback, then
 * knock-back, then the kill report. The steps share one DamageInfo and rewrite it on the way, so
 * the later ones see what was really taken and whether the actor died, not what the hit first
 * asked for. HP is a stack of bars: HP() is what is left of the current bar, and HpCount counts
 * the bars with that one included. Server reports about a world boss take a separate path that
 * lowers the same bars.
 */
#include "BattleCore/combat/damage/SkillEntityImpactCmpt.h"

#include <algorithm>

#include "BattleCore/combat/skills/SkillCaster.h"
#include "BattleCore/combat/skills/SkillRepeatMgr.h"
#include "BattleCore/kernel/actor/ActorData.h"
#include "BattleCore/kernel/actor/ActorEntityEventHelper.h"
#include "BattleCore/kernel/actor/ActorEntityHelper.h"
#include "BattleCore/kernel/actor/ActorEntityMgr.h"
#include "BattleCore/kernel/battle/BattleContext.h"
#include "BattleCore/kernel/config/ParamConfigMgr.h"
#include "GameProto/BattleCore/MonsterCfg.h"
#include "QorProtoBase/BLogger.h"
#include "QorProtoBase/Find.h"

namespace BattleCore {
namespace {

void EmptyAllBars(ActorData& data) {
  data.SetHP(0);
  data.HpCount = 0;
}

void SetBars(ActorData& data, int32_t barCount, int32_t hp) {
  data.HpCount = barCount;
  data.SetHP(hp);
}

}  // namespace

void SkillEntityImpactCmpt::Awake() {
  AddEventListener<ActorEntityEventType::SkillImpacted, &SkillEntityImpactCmpt::OnSkillImpact>();
  AddEventListener<ActorEntityEventType::UpdateWorldBossHP, &SkillEntityImpactCmpt::OnUpdateWorldBossHP>();
  m_backOff.Init(OwnActor());
}

void SkillEntityImpactCmpt::OnVisualReady() {
  // The visual gets the address of m_visualInter and fills in the callback there, so this
  // component must stay in place while the visual uses it.
  OwnActor()->SendVisualEvent(EntityVisualEvent::ACTOR_BIND_SKILLIMPACT, EntityBindSkillImpactParam{&m_visualInter},
                              VisualDelivery::AtOnce);
}

void SkillEntityImpactCmpt::OnDestroy() {
  m_backOff.Stop();
  m_visualInter = {};
}

void SkillEntityImpactCmpt::InitPlayer() {
  // This stops HIT_BACKOFF only; a HIT_MOVE impact moves the actor whatever the flag says.
  m_enableBackoff = false;
  m_minImpactDurTime = ParamConfigMgr::Instance().GetFloatParam(FuncIdDef::PlayerMinImpactDurTime);
}

void SkillEntityImpactCmpt::InitMonster(const MonsterCfg& cfgData) { m_enableBackoff = cfgData.NoBackOff == 0; }

void SkillEntityImpactCmpt::OnSkillImpact(ActorEntity* caster, DamageInfo& damage, const SkillImpactData& impactData,
                                          const SkillImpactSource* source) {
  // Once the battle is over, hits that do damage are dropped, while healing and MP gains still
  // pass.
  if (ActorEntityHelper::IsDied(OwnActor()) || (Context().IsBattleFinish && damage.damage > 0)) return;

  if (damage.addMP < 1) {
    ProcessDamage(caster, damage, impactData, source);
  } else {
    ProcessAddMp(damage);
  }
  if (m_visualInter.OnSkillImpact) {
    // Called after the HP or MP step, so the visual gets the corrected numbers, and also for a hit
    // that was refused and now carries 0 damage.
    m_visualInter.OnSkillImpact(alive(caster) ? caster->ActorID : 0, damage, impactData, source);
  }
  ProcessImpactEffect(damage, impactData);
  if (damage.isDead && alive(caster)) ReportKill(caster, impactData, source);
}

void SkillEntityImpactCmpt::ProcessAddMp(DamageInfo& damage) {
  ActorData& data = *OwnActor()->Data;
  // With 90 of 100 MP, a gain of 30 stops at 100, and addMP becomes the 10 that were really added.
  const int32_t newMp = std::min(data.MP() + damage.addMP, data.AttrData().MaxMP);
  damage.addMP = newMp - data.MP();
  data.SetMP(newMp);
}

void SkillEntityImpactCmpt::ProcessDamage(ActorEntity* caster, DamageInfo& damage, const SkillImpactData& impactData,
                                          const SkillImpactSource* source) {
  if (damage.damage > 0) {
    if (!AcceptHitNow()) {
      // A refused hit is made harmless for the steps that follow: 0 damage starts no knock-back,
      // and isDead false reports no kill.
      damage.isDead = false;
      damage.damage = 0;
      return;
    }
    // Shields and the like lower the damage here.
    ActorEntityEventHelper::SendProcessDamage(OwnActor(), caster, damage, impactData, source);
  }
  // Negative damage skips the checks above and raises HP here; it is not credited below.
  TakeHp(damage);
  if (damage.damage >= 1) CreditDamage(caster, damage);
}

bool SkillEntityImpactCmpt::AcceptHitNow() {
  if (m_minImpactDurTime <= 0) return true;
  // With a gap of 0.5 and the last hit at 10, a hit at 10.3 is refused and one at 10.5 counts. A
  // refused hit leaves m_lastImpactTime alone, so it does not lengthen the wait.
  if (m_lastImpactTime + m_minImpactDurTime > Context().time) return false;
  m_lastImpactTime = Context().time;
  return true;
}

// Leaves in `damage` what was really taken, which for a death is all that was left.
void SkillEntityImpactCmpt::TakeHp(DamageInfo& damage) {
  ActorData& data = *OwnActor()->Data;
  const int32_t oldHp = data.HP();
  const int32_t newHp = oldHp - damage.damage;
  if (newHp >= 1) {
    data.SetHP(newHp);
    damage.damage = oldHp - newHp;
    damage.isDead = false;
    return;
  }

  const int32_t maxHp = data.AttrData().MaxHP;
  const int32_t oldBars = data.HpCount;
  // Damage beyond the current bar, widened before the sign flips so that the lowest int32 value
  // cannot overflow.
  const int64_t overflow = -int64_t{newHp};
  // One bar goes for the current one and one more for each full maxHp of overflow. With 30 HP, 3
  // bars of 100 and 150 damage, the overflow is 120, so 3 - 1 - 1 = 1 bar is left, at 100 - 20 =
  // 80 HP. A maxHp below 1 gives no bars, which also avoids dividing by zero.
  const int64_t barsLeft = maxHp < 1 ? 0 : oldBars - overflow / maxHp - 1;
  if (barsLeft > 0) {
    SetBars(data, static_cast<int32_t>(barsLeft), maxHp - static_cast<int32_t>(overflow % maxHp));
    damage.isDead = false;
    return;
  }

  // The bars are emptied before the event goes out, so its listeners already find the actor at
  // zero.
  EmptyAllBars(data);
  ActorEntityEventHelper::SendStateEvent(OwnActor(), ActorStateEvent::Actor_Die);
  damage.isDead = true;
  // With 30 HP and 3 bars of 100 this is 30 + 200 = 230, however large the hit was.
  damage.damage = oldHp + maxHp * std::max(0, oldBars - 1);
}

void SkillEntityImpactCmpt::CreditDamage(ActorEntity* caster, DamageInfo& damage) {
  // The victim's own triggers hear of the hit even if the caster is gone, so this comes before the
  // check on the caster.
  if (SkillCaster* ownSkills = OwnActor()->Caster) ownSkills->RepeatTriggerMgr().TriggerBeHitEvent(caster, damage);
  if (!alive(caster)) return;
  if (ActorEntity* credited = caster->GetOwnerEntity(); alive(credited)) {
    // The total goes to the caster's owner, while the assist list below keeps the caster itself.
    credited->SetRealTotalDamage(credited->RealTotalDamage() + damage.damage);
  }
  AppendOnce(m_assistList, caster);
}

void SkillEntityImpactCmpt::ReportKill(ActorEntity* caster, const SkillImpactData& impactData,
                                       const SkillImpactSource* source) {
  caster->Event.SendEvent<ActorEntityEventType::KillEntity>(OwnActor());
  Context().actorMgr->OnActorKill(caster, OwnActor(), m_assistList);
  // Cleared only after OnActorKill has received the list.
  m_assistList.clear();

  // Checked after the kill events, so a caster who has died by then sets off no kill trigger.
  if (!source || source->m_skillId == 0 || ActorEntityHelper::IsDied(caster) || !caster->Caster) return;
  caster->Caster->RepeatTriggerMgr().TriggerKillTargetEvent(source->m_skillId, impactData.m_shootId, OwnActor());
}

void SkillEntityImpactCmpt::ProcessImpactEffect(const DamageInfo& damage, const SkillImpactData& impactData) {
  if (damage.isDead || damage.damage < 1) return;
  if (impactData.m_ImpactType == SkillImpactType::HIT_MOVE) {
    OnImpactHitMove(damage, impactData);
  } else if (impactData.m_ImpactType == SkillImpactType::HIT_BACKOFF && m_enableBackoff) {
    m_backOff.Start({.backDir = damage.impactDir,
                     .dist = impactData.m_backOffDist,
                     .durTime = impactData.m_backOffTime,
                     .minInterval = impactData.m_backOffInterval,
                     .accelTime = impactData.m_backAccTime,
                     .forceMove = false});
  }
}

void SkillEntityImpactCmpt::OnImpactHitMove(const DamageInfo& damage, const SkillImpactData& impactData) {
  const SkillImpactMoveData& move = impactData.m_moveData;
  BackOffOrder order{.backDir = damage.impactDir,
                     .dist = move.m_moveDist,
                     .durTime = move.m_moveTime,
                     .minInterval = impactData.m_backOffInterval,
                     .accelTime = move.m_moveAccTime,
                     .forceMove = true};
  if (move.m_moveType == SkillImpactMoveType::MOVE_TO_CENTER) {
    order.backDir = -damage.impactDir;
    // A negative distance to the center leaves the configured one in place; 0 counts as a real
    // distance.
    if (damage.damageToCenterDist >= 0) order.dist = damage.damageToCenterDist;
  }
  m_backOff.Start(order);
}

// Many players fight a world boss, each in a battle of his own: what the server's count has lost since its last report
// is taken off here too.
void SkillEntityImpactCmpt::OnUpdateWorldBossHP(int32_t svrBossHP, int32_t svrBossHPCnt) {
  HpReport* last = OwnActor()->LastHpReport();
  if (!last || ActorEntityHelper::IsDied(OwnActor()) || (svrBossHP >= last->hp && svrBossHPCnt >= last->hpCount))
    return;

  ActorData& data = *OwnActor()->Data;
  // Applies the server's change since the last report to the local HP: with 80 reported before, 50
  // now and 70 here, 40 remain. Both sums need the old report, so it is overwritten only
  // afterwards.
  const int32_t hp = svrBossHP + data.HP() - last->hp;
  const int32_t bars = data.HpCount + (svrBossHPCnt - last->hpCount);
  *last = {svrBossHP, svrBossHPCnt};

  if (hp < 1 && data.HP() < 1) return;
  // The current bar is used up but others remain, so one bar goes and the next starts full.
  if (hp < 1 && bars > 1) {
    SetBars(data, bars - 1, data.AttrData().MaxHP);
  } else if (hp >= 1 && bars > 0) {
    SetBars(data, bars, hp);
  } else {
    EmptyAllBars(data);
    ActorEntityEventHelper::SendStateEvent(OwnActor(), ActorStateEvent::Actor_Die);
  }
}

}  // namespace BattleCore
