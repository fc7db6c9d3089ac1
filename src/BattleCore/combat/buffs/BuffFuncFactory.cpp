/*
 * Holds the buff functions and makes the one that a function type asks for. They work in three
 * ways: some register with the owner's buff manager and are asked about each hit, most listen to
 * one event of the owner, and one acts only at its creation. Those that listen to ProcessDamage
 * change the hit by reference, so each sees what the one before it left. What lasts between calls
 * is kept in the function itself, or in the owner's ActorData, which other functions share.
 */
#include "BattleCore/combat/buffs/BuffFuncFactory.h"

#include <algorithm>
#include <utility>

#include "BattleCore/combat/buffs/BufferItem.h"
#include "BattleCore/combat/damage/SkillDamageHelper.h"
#include "BattleCore/kernel/actor/ActorData.h"
#include "BattleCore/kernel/actor/ActorEntityEventHelper.h"
#include "BattleCore/kernel/actor/ActorEntityHelper.h"
#include "BattleCore/kernel/battle/BattleContext.h"
#include "BattleCore/kernel/battle/BattleContextGlobalAttr.h"
#include "GameProto/BattleCore/BuffAttrConfig.h"
#include "QorProtoBase/BLogger.h"

namespace BattleCore {
namespace {

using Event = ActorEntityEventType;

// Against a target that is low on HP, a chance of extra attack: a share of the owner's and a flat amount.
class BuffTargetHpBelowAddAtkPercentFunc final : public BuffBaseFunc {
  // Here and in the classes below, these are positions in the row's FuncParam, so their order has
  // to stay that of the row.
  enum : size_t { kHpShare, kChance, kAttackShare, kFlatAttack };

  // The manager is handed this pointer, so OnDestroy has to take it back before the function is
  // freed.
  void OnCreate() override { m_owner->BuffMgr->AddDamageAdjustFunc(this); }
  void OnDestroy() override { m_owner->BuffMgr->RemoveDamageAdjustFunc(this); }

  int32_t AdjustDamage(const ActorEntity& target) override {
    // Exactly at the threshold still counts as low: a parameter of 3000 includes a target at 30
    // percent.
    if (target.Data->HpPercent() > ShareParam(kHpShare)) return 0;
    if (!Context().damageHelper->TestRate(ShareParam(kChance))) return 0;
    // With an attack of 200, a share of 5000 and a flat 30 this adds 130 to the hit.
    return (m_owner->Data->AttrData().Damage * ShareParam(kAttackShare) + Param(kFlatAttack)).AsInt();
  }
};

// A sure critical hit against a target that is low on HP.
class BuffTargetHpBelowAddCriptFunc final : public BuffBaseFunc {
  enum : size_t { kHpShare };

  void OnCreate() override { m_owner->BuffMgr->AddCritAdjustFunc(this); }
  void OnDestroy() override { m_owner->BuffMgr->RemoveCritAdjustFunc(this); }

  FP AdjustCritRatio(const ActorEntity& target) override {
    return target.Data->HpPercent() <= ShareParam(kHpShare) ? FP::One : FP::Zero;
  }
};

// Adds a buff at every impact: misses, healing and ticks count too.
class BuffHittedAddBuffFunc final : public BuffBaseFunc {
  enum : size_t { kBuffId };

  // Destroy in the base removes the listener, so the functions that only listen need no OnDestroy.
  void OnCreate() override { Listen<Event::SkillImpacted, &BuffHittedAddBuffFunc::OnImpact>(this); }

  void OnImpact(ActorEntity*, DamageInfo&, const SkillImpactData&, const SkillImpactSource*) {
    if (!ActorEntityHelper::IsDied(m_owner)) AddBuffToOwner(IntParam(kBuffId));
  }
};

// Adds a buff at intervals while the owner is low on HP.
class BuffHpBelowTriggeAddBuffFunc final : public BuffBaseFunc {
  enum : size_t { kHpShare, kIntervalSeconds, kBuffId };
  // The timer only checks, once a second; the interval between buffs is kept by m_nextAddBuffTime.
  static constexpr FP kCheckSeconds = 1;

  void OnCreate() override { Listen<Event::ActorHpChg, &BuffHpBelowTriggeAddBuffFunc::OnHpChanged>(this); }

  void OnHpChanged(FP hpPercent, bool /*isDecrease*/) {
    if (hpPercent <= ShareParam(kHpShare)) {
      // Does nothing while the timer runs, so further HP changes below the threshold do not
      // restart it.
      StartTicking(kCheckSeconds);
    } else {
      StopTicking();
    }
  }

  void OnTick() override {
    // The comparison is strict: with an interval of 5 and a buff added at 10, the check at 15
    // still returns and the one at 16 adds. The time outlives StopTicking, so crossing the
    // threshold back and forth does not shorten the wait.
    if (m_nextAddBuffTime >= Context().time) return;
    AddBuffToOwner(IntParam(kBuffId));
    m_nextAddBuffTime = Context().time + Param(kIntervalSeconds);
  }

  FP m_nextAddBuffTime;
};

// Adds a buff at intervals while the owner stands or casts, and removes it when he does anything else.
class BuffIdleAddBuff final : public BuffBaseFunc {
  enum : size_t { kIntervalSeconds, kBuffId };

  static bool IsStanding(ActorStateID state) { return state == ActorStateID::Idle || state == ActorStateID::Skill; }

  void OnCreate() override {
    Listen<Event::ActorStateChanged, &BuffIdleAddBuff::OnStateChanged>(this);
    // An owner who is standing already sends no state change to start the timer. The first buff
    // comes after one full interval.
    if (IsStanding(m_owner->CurrState())) StartTicking(Param(kIntervalSeconds));
  }

  void OnStateChanged(ActorStateID oldState, ActorStateID newState) {
    if (IsStanding(newState)) {
      // Going from Idle to Skill or back keeps the running timer, so casting does not restart the
      // interval.
      StartTicking(Param(kIntervalSeconds));
    } else if (IsStanding(oldState)) {
      // Only a change from standing to something else gets here, so moves between two other states
      // do not call RmvBuff.
      StopTicking();
      m_owner->BuffMgr->RmvBuff(IntParam(kBuffId));
    }
  }

  void OnTick() override { AddBuffToOwner(IntParam(kBuffId)); }
};

// Adds a buff at every MP event within a range of MP. Two oddities are the server's too: the share is an integer
// quotient, so 0 below full MP and 1 at it, and leaving the range removes nothing.
class BuffMpRangeActiveBuffFunc final : public BuffBaseFunc {
  enum : size_t { kLowestShare, kHighestShare, kBuffId };

  void OnCreate() override {
    Listen<Event::ActorMpChg, &BuffMpRangeActiveBuffFunc::Evaluate>(this);
    // The range may hold already, before any MP event arrives.
    Evaluate();
  }

  void Evaluate() {
    const int64_t maxMp = m_owner->Data->AttrData().MaxMP;
    // A MaxMP of zero counts as a share of 0. With a range from 0 to 5000, 99 of 100 MP gives 0
    // and adds the buff, while 100 of 100 gives 1 and does not.
    const FP share = maxMp == 0 ? 0 : m_owner->Data->MP() / maxMp;
    if (share >= ShareParam(kLowestShare) && share <= ShareParam(kHighestShare)) AddBuffToOwner(IntParam(kBuffId));
  }
};

// Slows bullets for the buff's duration, even if the buff ends sooner.
class BuffDecMonsterBulletFunc final : public BuffBaseFunc {
  enum : size_t { kSlowShare };

  void OnCreate() override {
    const FP durTime = m_buffItem->AttrConfig().DurTime;
    // DurTime is handed on as the lifetime of the slowdown, so it has to be positive.
    if (durTime <= 0) return BLogger::EditorFatal("invalid dec monster buff config");
    const FP share = ShareParam(kSlowShare);
    // Goes to the battle's global attributes and not to the owner, with a duration of its own;
    // hence there is no OnDestroy to undo it.
    Context().globalAttr->AddAttrData(BattleContextAttrType::ContextAttrBulletSpeed, share, durTime);
    BLogger::Info("BuffID[{0}] add global dec bullet speed: {1}, durTime:{2}", m_buffItem->BuffID, share, durTime);
  }
};

// Spends one of the owner's no-death counts to turn a lethal hit into one that leaves 1 HP.
class BuffKeepNoDeathFunc final : public BuffBaseFunc {
  void OnCreate() override { Listen<Event::ProcessDamage, &BuffKeepNoDeathFunc::OnDamage>(this); }

  // The order among ProcessDamage listeners matters. A hit of 100 on an owner with 30 HP and a
  // shield of 80 spends no count if the shield function is called first, as only 20 are left.
  void OnDamage(ActorEntity*, DamageInfo& hit, const SkillImpactData&, const SkillImpactSource*) {
    ActorData& data = *m_owner->Data;
    // Damage equal to the HP is lethal and gets past this check; anything less leaves the count
    // alone.
    if (data.NoDeathCount() < 1 || ActorEntityHelper::IsDied(m_owner) || data.HP() < 1 || hit.damage < data.HP())
      return;

    // With 30 HP and a hit of 100, 71 are blocked and 29 remain, which leaves 1 HP.
    const int32_t blocked = hit.damage - data.HP() + 1;
    hit.damage -= blocked;
    hit.m_runtimeOption.m_noDeathBlock += blocked;
    data.SetNoDeathCount(data.NoDeathCount() - 1);
    m_buffItem->TriggerEffect();
    BLogger::Info("no death block: {0}, left count:{1}", blocked, data.NoDeathCount());
  }
};

// Lets the owner's shield absorb damage.
class BuffShieldDamageFunc final : public BuffBaseFunc {
  void OnCreate() override { Listen<Event::ProcessDamage, &BuffShieldDamageFunc::OnDamage>(this); }

  void OnDamage(ActorEntity*, DamageInfo& hit, const SkillImpactData&, const SkillImpactSource*) {
    ActorData& data = *m_owner->Data;
    // A hit of 50 on a shield of 80 falls to 0 and leaves 30 of the shield. Negative damage, as
    // some healing has, gives a value below 1 and passes untouched.
    const int32_t absorbed = std::min(hit.damage, data.Shield());
    if (absorbed < 1 || ActorEntityHelper::IsDied(m_owner)) return;

    hit.damage -= absorbed;
    hit.m_runtimeOption.m_hitShield += absorbed;
    data.SetShield(data.Shield() - absorbed);
  }
};

// Strikes back at whoever misses the owner with a bullet.
class BuffMissAntiJuryFunc final : public BuffBaseFunc {
  enum : size_t { kAttackShare, kFlatAttack, kCooldownSeconds };

  // Not ProcessDamage: a miss never gets that far.
  void OnCreate() override {
    // These parts are the same for every strike; OnImpact fills in only the damage.
    m_damageInfo.sourceType = DamageSourceType::SourceBullet;
    m_impactData.m_ImpactType = SkillImpactType::HIT_NO_IMPACT;
    m_source.m_buffId = m_buffItem->BuffID;
    Listen<Event::SkillImpacted, &BuffMissAntiJuryFunc::OnImpact>(this);
  }

  void OnImpact(ActorEntity* attacker, DamageInfo& hit, const SkillImpactData&, const SkillImpactSource*) {
    if (!hit.isMiss || hit.sourceType != DamageSourceType::SourceBullet) return;
    if (ActorEntityHelper::IsDied(m_owner) || ActorEntityHelper::IsDied(attacker)) return;
    // After a strike at 10 with a cooldown of 3, a miss at 12 is ignored and one at 13 is
    // answered.
    if (m_lastTriggerTime + Param(kCooldownSeconds) > Context().time) return;

    // Set before the strike is sent, so that with a cooldown above zero an impact that comes back
    // during the call finds it running.
    m_lastTriggerTime = Context().time;
    const FP attack = m_owner->Data->AttrData().Damage * ShareParam(kAttackShare) + Param(kFlatAttack);
    // The strike is based on the owner's attack but worked out against the attacker, who is its
    // target.
    m_damageInfo.damage = SkillDamageHelper::CalcBuffDamage(attacker, m_impactData.m_ImpactType, attack.AsInt());
    // The roles are swapped: the attacker takes the impact, and the owner is passed as its caster.
    ActorEntityEventHelper::SendSkillImpacted(attacker, m_owner, m_damageInfo, m_impactData, &m_source);
  }

  FP m_lastTriggerTime;
  DamageInfo m_damageInfo;
  SkillImpactData m_impactData;
  SkillImpactSource m_source;
};

// Once a transformation is used up, so many ZhaoShi earn further uses of it, up to a limit.
class BuffAddBianShenNumFunc final : public BuffBaseFunc {
  enum : size_t { kZhaoShiNeeded, kUsesEarned, kBianShenType, kMostUsesEarned };

  // The std comparisons go by value whatever the signedness, so a negative field cannot match a
  // large unsigned parameter.
  bool CanEarn(const BianShenEntry& entry) const {
    return std::cmp_equal(entry.m_bianShenType, Param(kBianShenType)) &&
           std::cmp_less(entry.m_addBianShenCount, Param(kMostUsesEarned));
  }

  void OnCreate() override {
    for (BianShenEntry& entry : m_owner->Data->BianShenEntrys) {
      if (entry.m_allSkillIdList.empty() || !CanEarn(entry)) continue;
      entry.m_maxTotalUseZhaoShiNum = IntParam(kZhaoShiNeeded);
      // Entries that pass CanEarn all have the type in the row, so each gives the same answer:
      // active unless that type is 0.
      m_active = entry.m_bianShenType != 0;
    }
    Listen<Event::UseActiveSkill, &BuffAddBianShenNumFunc::OnSkillUsed>(this);
  }

  void OnSkillUsed(uint32_t /*skillId*/, const UseActiveSkillEventParam& param) {
    if (!m_active || !param.isZhaoShi) return;
    for (BianShenEntry& entry : m_owner->Data->BianShenEntrys) {
      // An entry with uses left does not count; counting resumes once they are spent.
      if (entry.m_leftBianShenCount < 1 && CanEarn(entry)) CountZhaoShi(entry);
    }
  }

  void CountZhaoShi(BianShenEntry& entry) {
    ActorData& data = *m_owner->Data;
    // The count belongs to the actor and not to the entry, so it carries on from whatever
    // ActorData already holds.
    data.SetTotalUseZhaoShiNum(data.TotalUseZhaoShiNum() + 1);
    entry.m_maxTotalUseZhaoShiNum = IntParam(kZhaoShiNeeded);
    // With 10 needed and 1 earned, the tenth ZhaoShi grants a use and takes the count back to 0.
    // Subtracting instead of clearing keeps a surplus for the next use.
    if (std::cmp_greater_equal(data.TotalUseZhaoShiNum(), Param(kZhaoShiNeeded))) {
      entry.m_leftBianShenCount += IntParam(kUsesEarned);
      // Tracks what has been earned so far, which CanEarn holds against the limit;
      // m_leftBianShenCount cannot serve, as it falls with use.
      entry.m_addBianShenCount += IntParam(kUsesEarned);
      data.SetTotalUseZhaoShiNum(data.TotalUseZhaoShiNum() - IntParam(kZhaoShiNeeded));
    }
    // Sent for each ZhaoShi counted, not only when a use is earned.
    m_owner->SendVisualEvent(EntityVisualEvent::ACTOR_BIANSHEN_LEFT_COUNT_CHANGE, m_owner, VisualDelivery::Merged);
  }

  bool m_active = false;
};

// Gives MP for every ZhaoShi used.
class BuffUseSkillAddMpFunc final : public BuffBaseFunc {
  enum : size_t { kMp };

  void OnCreate() override { Listen<Event::UseActiveSkill, &BuffUseSkillAddMpFunc::OnSkillUsed>(this); }

  void OnSkillUsed(uint32_t /*skillId*/, const UseActiveSkillEventParam& param) {
    ActorData& data = *m_owner->Data;
    // Capped at the maximum: 95 MP plus 10 with a MaxMP of 100 gives 100.
    if (param.isZhaoShi) data.SetMP(std::min(data.MP() + IntParam(kMp), data.AttrData().MaxMP));
  }
};

}  // namespace

// The function comes back unbound: Create has to give it its buff and owner before anything else
// is called on it.
std::unique_ptr<BuffBaseFunc> BuffFuncFactory::CreateFunc(BuffFuncType funcType) {
  switch (funcType) {
    case BuffFuncType::FuncTargetHpBelowAddAtkPercent: return std::make_unique<BuffTargetHpBelowAddAtkPercentFunc>();
    case BuffFuncType::FuncHittdAddBuff: return std::make_unique<BuffHittedAddBuffFunc>();
    case BuffFuncType::FuncHpBelowTriggeAddBuff: return std::make_unique<BuffHpBelowTriggeAddBuffFunc>();
    case BuffFuncType::FuncDecMonsterBulletSpeed: return std::make_unique<BuffDecMonsterBulletFunc>();
    case BuffFuncType::FuncKeepNoDeath: return std::make_unique<BuffKeepNoDeathFunc>();
    case BuffFuncType::FuncShieldDamage: return std::make_unique<BuffShieldDamageFunc>();
    case BuffFuncType::FuncMissAntiJury: return std::make_unique<BuffMissAntiJuryFunc>();
    case BuffFuncType::FuncTargetHpBelowAddCript: return std::make_unique<BuffTargetHpBelowAddCriptFunc>();
    case BuffFuncType::FuncIdleAddBuf: return std::make_unique<BuffIdleAddBuff>();
    case BuffFuncType::FuncMpRangeActiveBuff: return std::make_unique<BuffMpRangeActiveBuffFunc>();
    case BuffFuncType::FuncAddBianShenNum: return std::make_unique<BuffAddBianShenNumFunc>();
    case BuffFuncType::BuffUseSkillAddMpFunc: return std::make_unique<BuffUseSkillAddMpFunc>();
  }
  // Reached for a type without a function here, so the caller has to expect null.
  return nullptr;
}

}  // namespace BattleCore
