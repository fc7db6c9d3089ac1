/*
 * Keeps the list of buffs on one actor and derives its attribute modifiers, states and rules from
 * it. AddNewBuff and RmvBuff change the list, then have RefreshBuffAttr and UpdateBuffState
 * rebuild the results from the whole list, so no single buff's effect has to be undone. Events and
 * visual callbacks can lead back into these methods, which is why several of them check again
 * after a call whether a buff is still there.
 */
#include "BattleCore/combat/buffs/BuffManger.h"

#include "BattleCore/combat/buffs/BuffBaseFunc.h"
#include "BattleCore/combat/buffs/BufferItem.h"
#include "BattleCore/kernel/actor/ActorData.h"
#include "BattleCore/kernel/actor/ActorEntity.h"
#include "BattleCore/kernel/actor/ActorEntityEventHelper.h"
#include "BattleCore/kernel/battle/BattleContext.h"
#include "BattleCore/kernel/config/BuffConfigMgr.h"
#include "BattleCore/kernel/config/ParamConfigMgr.h"
#include "QorProtoBase/BLogger.h"
#include "QorProtoBase/ScopeExit.h"

namespace BattleCore {
namespace {

// A buff that ticks when it is added, and is added at every hit, would otherwise nest until the stack overflows.
constexpr int32_t kMaxAddDepth = 256;

}  // namespace

void BuffManger::Awake() {
  OwnActor()->Data->RegRuntimgAttrImpact(m_impactMgr);
  AddEventListener<ActorEntityEventType::ActorStateChanged, &BuffManger::OnActorStateChanged>();
  AddEventListener<ActorEntityEventType::SkillImpacted, &BuffManger::OnSkillImpacted>();
  AddEventListener<ActorEntityEventType::BuffImpactInvsible, &BuffManger::OnInvisibleChanged>();
  AddEventListener<ActorEntityEventType::ActorShiledChanged, &BuffManger::OnShieldChanged>();
  AddEventListener<ActorEntityEventType::ActorNoDeathCountChange, &BuffManger::OnNoDeathCountChanged>();
  m_stateMgr.InitAllState(OwnActor());
  // The same start value as in UpdateBuffState, so the first update reports a collider change only
  // if a state causes one.
  m_rules.colliderVisible = !OwnActor()->ConfigData.m_defaultNoCollider;
}

// What the actor has brought along was set before anybody listened.
void BuffManger::Start() {
  // An old value of 0 makes the handlers treat what is there as newly gained: a shield of 50 is
  // passed on as 0 to 50 and adds the shield buff.
  const ActorData& data = *OwnActor()->Data;
  if (data.Shield() > 0) OnShieldChanged(0, data.Shield());
  if (data.NoDeathCount() > 0) OnNoDeathCountChanged(0, data.NoDeathCount());
}

void BuffManger::OnVisualReady() {
  OwnActor()->SendVisualEvent(EntityVisualEvent::ACTOR_BUFF_VISUAL_BIND, EntityBuffVisualBind{&VisualInter},
                              VisualDelivery::AtOnce);
}

void BuffManger::OnDestroy() {
  while (!m_listBuff.empty()) FreeBuff(m_listBuff.front());
  m_stateMgr.Destroy();
  VisualInter = {};
}

bool BuffManger::AddBuff(int32_t buffId, ActorEntity* caster, const BuffAddOptions& options) {
  if (m_unwindingAdds) return false;
  if (m_addDepth >= kMaxAddDepth) {
    Context().Fault(Format("AddBuff[{0}] failed, it adds itself without end", buffId));
    m_unwindingAdds = true;
    return false;
  }
  // The 257th nested call stops above without counting itself. The 256 around it then return, with
  // any further add refused, and the outermost one clears the flag when the depth is back at 0.
  ++m_addDepth;
  const ScopeExit leave([this] {
    if (--m_addDepth == 0) m_unwindingAdds = false;
  });

  BufferItem* existing = FindBuff(buffId);
  if (!existing) return AddNewBuff(buffId, caster, options);
  if (existing->ReplaceType() == BuffReplaceType::Refuse) return false;
  // Only a changed stack alters the modifiers. The states need no update, because they come from
  // the buff's own row and not from that of the stack.
  if (existing->ReplaceAdd(options.stackNum)) RefreshBuffAttr();
  return true;
}

void BuffManger::AddBuffs(std::span<const uint32_t> buffIds) {
  for (const uint32_t buffId : buffIds) {
    if (buffId != 0) AddBuff(static_cast<int32_t>(buffId), nullptr);
  }
}

bool BuffManger::AddNewBuff(int32_t buffId, ActorEntity* caster, const BuffAddOptions& options) {
  const BuffConfigClient* config = BuffConfigMgr::Instance().GetBuffConfig(buffId);
  if (!config) {
    BLogger::Error("AddBuff[{0}] failed, find config failed", buffId);
    return false;
  }

  BufferItem* buff = Context().Pool<BufferItem>().Alloc();
  buff->Create(*this, caster, *config, options);
  // Its first tick may have added the same buff again, and an actor has each only once.
  if (FindBuff(buffId)) {
    // The nested add has already listed and applied its own item, so this one goes back unlisted
    // and the result is still true.
    FreeBuff(buff);
    return true;
  }

  m_listBuff.push_back(buff);
  // Listeners called by the updates or by the add event may remove the buff, and its item is then
  // back in the pool. The reference is tested before each announcement for that reason.
  const PoolRef<BufferItem> added(buff);
  RefreshBuffAttr();
  UpdateBuffState();
  if (added) ActorEntityEventHelper::SendActorBuffAdd(OwnActor(), buff);
  if (added && VisualInter.OnBuffAdd) VisualInter.OnBuffAdd(*buff);
  return true;
}

void BuffManger::RmvBuff(int32_t buffID) {
  BufferItem* buff = FindBuff(buffID);
  if (!buff) return;
  if (VisualInter.OnBuffRmv) VisualInter.OnBuffRmv(buffID);
  BLogger::Info("remove buff: {0}", buffID);
  FreeBuff(buff);
  RefreshBuffAttr();
  UpdateBuffState();
  ActorEntityEventHelper::SendActorBuffRmv(OwnActor(), buffID);
}

void BuffManger::MarkBuffToRemove(int32_t buffId) {
  if (BufferItem* buff = FindBuff(buffId)) buff->MarkToFree();
}

void BuffManger::LoseBuff(int32_t buffID) {
  const BufferItem* buff = FindBuff(buffID);
  if (!buff) return;
  // Copied before the removal, which hands the item back to the pool. With 3 stacks the buff is
  // added again with 2; with 1 the rest is 0 and must not be passed on, since AddBuff would make
  // one stack of it.
  const BuffAddOptions rest{.fromRandomSkill = buff->Options().fromRandomSkill, .stackNum = buff->BuffStackNum - 1};
  RmvBuff(buffID);
  if (rest.stackNum > 0) AddBuff(buffID, OwnActor(), rest);
}

// The modifiers stay: the attributes are not recomputed.
void BuffManger::ClearAllBuffOnLeaveLevel() {
  while (!m_listBuff.empty()) {
    // The event goes out while the item is still valid, but a listener may remove the buff itself;
    // then the reference is empty and nothing is left to free.
    const PoolRef<BufferItem> last(m_listBuff.back());
    ActorEntityEventHelper::SendActorBuffRmv(OwnActor(), last.Get()->BuffID);
    if (last) FreeBuff(last.Get());
  }
  UpdateBuffState();
}

BufferItem* BuffManger::FindBuff(int32_t buffId) const {
  for (BufferItem* buff : m_listBuff) {
    if (buff->BuffID == buffId) return buff;
  }
  return nullptr;
}

void BuffManger::FreeBuff(BufferItem* buff) {
  Context().Pool<BufferItem>().Free(buff);
  // Does nothing for an item that was never listed, such as the duplicate in AddNewBuff.
  std::erase(m_listBuff, buff);
}

bool BuffManger::CanMove() const { return !m_rules.muteMove && !OwnActor()->ConfigData.m_noMove; }

bool BuffManger::CanBePushMoved() const { return CanMove() && !OwnActor()->ConfigData.m_noPushMoved; }

int32_t BuffManger::ProcessAtkVal(ActorEntity* targetActor) {
  int32_t sum = 0;
  for (BuffBaseFunc* func : m_damageAdjustList) sum += func->AdjustDamage(*targetActor);
  return sum;
}

FP BuffManger::ProcessCritRatio(ActorEntity* targetActor) {
  FP sum;
  for (BuffBaseFunc* func : m_critRatioAdjustList) sum += func->AdjustCritRatio(*targetActor);
  return sum;
}

void BuffManger::OnActorStateChanged(ActorStateID, ActorStateID newState) {
  if (newState != ActorStateID::Die || !Context().IsPvpBattle) return;
  // Backwards, so that a removal does not shift the entries still to be checked. If removing index
  // 2 of three buffs takes a second buff with it, one is left, and index 1 is out of range and
  // skipped.
  for (size_t i = m_listBuff.size(); i-- > 0;) {
    // One removal may cause others.
    if (i < m_listBuff.size() && m_listBuff[i]->AttrConfig().RemoveWhenDie == 1) RmvBuff(m_listBuff[i]->BuffID);
  }
}

void BuffManger::OnSkillImpacted(ActorEntity*, DamageInfo&, const SkillImpactData&, const SkillImpactSource*) {
  if (IsBuffStateSet(BuffStateID::BUFF_STATE_SLEEP)) RemoveSleepTypeBuff();
}

void BuffManger::OnInvisibleChanged(bool invisible) {
  if (VisualInter.OnVisibleChange) VisualInter.OnVisibleChange(!invisible);
}

void BuffManger::OnShieldChanged(int32_t oldVal, int32_t newVal) {
  const int32_t buffId = ParamConfigMgr::Instance().GetIntParam(FuncIdDef::ShieldFuncBuffId);
  // Only the edges count: 0 to 50 adds the buff, 50 to 30 does nothing, and 30 to 0 leaves the
  // removal to a timer instead of doing it inside this event.
  if (oldVal == 0) {
    AddBuff(buffId, nullptr);
    BLogger::Info("Add Shield Buff: {0}", buffId);
  } else if (newVal == 0) {
    MarkBuffToRemove(buffId);
  }
}

void BuffManger::OnNoDeathCountChanged(int32_t oldVal, int32_t newVal) {
  const int32_t buffId = ParamConfigMgr::Instance().GetIntParam(FuncIdDef::NoDeathFuncBuffId);
  if (oldVal == 0 && newVal != 0) {
    AddBuff(buffId, nullptr);
  } else if (newVal == 0) {
    MarkBuffToRemove(buffId);
  }
}

void BuffManger::RemoveSleepTypeBuff() {
  for (size_t i = 0; i < m_listBuff.size();) {
    BufferItem* buff = m_listBuff[i];
    if (buff->StateId() == BuffStateID::BUFF_STATE_SLEEP) {
      if (VisualInter.OnBuffRmv) VisualInter.OnBuffRmv(buff->BuffID);
      FreeBuff(buff);
      ActorEntityEventHelper::SendActorBuffRmv(OwnActor(), buff->BuffID);
    } else {
      ++i;
    }
  }
  RefreshBuffAttr();
  UpdateBuffState();
}

void BuffManger::RefreshBuffAttr() {
  m_impactMgr.ClearImpact();
  for (const BufferItem* buff : m_listBuff) buff->AddModifiersTo(m_impactMgr);
  m_impactMgr.SetDirty();
}

void BuffManger::CollectStates() {
  m_oldBuffState = std::exchange(m_buffState, {});
  for (const BufferItem* buff : m_listBuff) {
    const auto state = static_cast<size_t>(buff->StateId());
    // Drops BUFF_STATE_NONE and ids outside the table; a negative id turns into a huge size_t and
    // fails the second test.
    if (state == 0 || state >= kBuffStateCount) continue;
    m_buffState.set(state);
    // When two buffs share a state, the one added later gives the parameter.
    m_buffStateParam[state] = buff->StateParam();
  }
}

void BuffManger::UpdateBuffState() {
  CollectStates();
  StateRules rules{.colliderVisible = !OwnActor()->ConfigData.m_defaultNoCollider};
  for (size_t state = 1; state < kBuffStateCount; ++state) {
    const auto stateId = static_cast<BuffStateID>(state);
    const bool set = m_buffState[state];
    if (set != m_oldBuffState[state]) {
      if (set) {
        m_stateMgr.SetState(stateId, m_buffStateParam[state]);
      } else {
        m_stateMgr.ClrState(stateId);
      }
      ActorEntityEventHelper::SendBuffStateChanged(OwnActor(), stateId, set);
    }
    // Read again instead of using set: the calls above may have changed the buffs and run a nested
    // update.
    if (m_buffState[state]) rules.Add(stateId);
  }
  ApplyStateRules(rules);
}

// When several states say something about the collider, the one added last decides.
void BuffManger::StateRules::Add(BuffStateID stateId) {
  const BuffStateForbidRule* rule = BuffConfigMgr::Instance().GetBuffForbidRule(static_cast<int32_t>(stateId));
  if (!rule) return;
  muteMove |= rule->MoveForbid != 0;
  muteSkill |= rule->SkillForbid != 0;
  muteDamage |= rule->DamageForbid != 0;
  walkOnWater |= rule->WalkOnWater != 0;
  walkOnBox |= rule->WalkOnBox != 0;
  // NoCollider wins within one rule, and a rule with neither flag keeps what earlier states
  // decided. States come in by rising id, so a later ForceCollider makes a hidden collider visible
  // again.
  colliderVisible = rule->NoCollider == 0 && (colliderVisible || rule->ForceCollider != 0);
}

void BuffManger::ApplyStateRules(const StateRules& rules) {
  // The new rules are in place before anyone is told, so a listener that asks CanMove gets the new
  // answer. Changes to muteSkill and muteDamage are not announced here; they show through CanSkill
  // and CanBeDamaged.
  const StateRules old = std::exchange(m_rules, rules);
  if (rules.muteMove != old.muteMove) ActorEntityEventHelper::SendCanMoveChanged(OwnActor());
  if (rules.walkOnWater != old.walkOnWater || rules.walkOnBox != old.walkOnBox) OwnActor()->RefreshMoveColliderMask();
  if (rules.colliderVisible != old.colliderVisible) OwnActor()->RefreshColliderVisible();
}

}  // namespace BattleCore
