/*
 * Carries one buff from its pool and back: Create takes the config rows and starts the duration,
 * the damage over time and the optional function, and Destroy ends them. One timer serves both the
 * normal expiry and a removal asked for by MarkToFree, and either ends in the manager's RmvBuff.
 * The stack count chooses the attribute row, so SetStack has to run before anything that reads
 * m_attrConfig.
 */
#include "BattleCore/combat/buffs/BufferItem.h"

#include <algorithm>

#include "BattleCore/combat/buffs/BuffFuncFactory.h"
#include "BattleCore/kernel/battle/BattleContext.h"
#include "BattleCore/kernel/battle/FTimerMgr.h"
#include "BattleCore/kernel/config/BuffConfigMgr.h"

namespace BattleCore {

BufferItem::BufferItem() = default;

BufferItem::~BufferItem() = default;

void BufferItem::Create(BuffManger& buffMgr, ActorEntity* caster, const BuffConfigClient& config,
                        const BuffAddOptions& options) {
  m_buffMgr = &buffMgr;
  m_clientConfig = &config;
  m_options = options;
  BuffID = config.buffConfig->BuffID;
  SetStack(std::max(options.stackNum, 1));

  SetDurtime(m_attrConfig->DurTime);
  m_dot.Init(buffMgr.OwnActor(), caster);
  m_buffFunc = BuffFuncFactory::CreateFunc(static_cast<BuffFuncType>(m_attrConfig->FuncData.FuncId));
  if (m_buffFunc) m_buffFunc->Create(*this, buffMgr.OwnActor());
}

void BufferItem::Destroy() {
  Context().timerMgr->DestroyTimer(m_durTimer);
  m_dot.Destroy();
  if (m_buffFunc) {
    m_buffFunc->Destroy();
    // A dispatch that is running may still call it.
    Context().Retire(std::move(m_buffFunc));
  }
  // Cleared last, because Context() goes through this pointer.
  m_buffMgr = nullptr;
}

bool BufferItem::ReplaceAdd(int32_t stackNum) {
  bool stacks = false;
  if (ReplaceType() == BuffReplaceType::Restart) {
    SetDurtime(m_attrConfig->DurTime);
  } else if (ReplaceType() == BuffReplaceType::Extend) {
    // Adds to what is left: with 3 to go and a DurTime of 5, the new duration is 8. A buff without
    // a timer has nothing to extend.
    if (!m_durTimer.IsNull()) SetDurtime(m_durTimer.TriggerTime() - Context().time + m_attrConfig->DurTime);
  } else {
    // The duration runs on, and the function keeps the parameters that it was made with.
    stacks = true;
    // A number below 1 means one more, any other replaces the count: from 2 stacks, 0 gives 3 and
    // 5 gives 5.
    SetStack(stackNum < 1 ? BuffStackNum + 1 : stackNum);
    m_dot.RefreshAttr();
  }

  if (m_attrConfig->DotTickConfig.TickWhenAdd != 0) m_dot.Dot();
  return stacks;
}

void BufferItem::SetStack(int32_t stackNum) {
  BuffStackNum = stackNum;
  m_attrConfig = m_clientConfig->FindAttr(stackNum);
}

void BufferItem::SetDurtime(FP durTime) {
  FTimerMgr& timers = *Context().timerMgr;
  // Also cancels a removal that MarkToFree has put into the same timer.
  timers.DestroyTimer(m_durTimer);
  if (static_cast<BuffTimeType>(m_clientConfig->buffConfig->TimeType) != BuffTimeType::BUFF_TIME_DURING) return;
  m_durTimer = timers.CreateOnceTimer("BuffExpire", durTime, [this] { DestroyBuffFromTimer(); });
}

void BufferItem::MarkToFree() {
  // Must come before Context(), which would go through the null pointer.
  if (!m_buffMgr) return;
  FTimerMgr& timers = *Context().timerMgr;
  timers.DestroyTimer(m_durTimer);
  m_durTimer = timers.CreateOnceFrameTimer("BuffExpire", [this] { DestroyBuffFromTimer(); });
}

void BufferItem::TriggerEffect() const {
  if (m_buffMgr && m_buffMgr->VisualInter.OnBuffTriggerEffect) m_buffMgr->VisualInter.OnBuffTriggerEffect(*this);
}

void BufferItem::AddModifiersTo(ActorAttrImpactMgr& impactMgr) const {
  if (m_options.fromRandomSkill) return;
  for (const ResAttrImpactData& modifier : m_attrConfig->AttrData) {
    // With a promoteVal of 10, an absolute modifier is passed 10 extra and any other kind 0.
    const bool isAbsolute = modifier.AddType == ActorAttrAddType::ABSOLUTE_VAL;
    impactMgr.AddAttrImpact(modifier, isAbsolute ? m_options.promoteVal : FP::Zero);
  }
}

BuffReplaceType BufferItem::ReplaceType() const {
  return static_cast<BuffReplaceType>(m_clientConfig->buffConfig->ReplaceType);
}

BuffStateID BufferItem::StateId() const { return static_cast<BuffStateID>(m_clientConfig->buffConfig->State.StateID); }

FP BufferItem::StateParam() const { return m_clientConfig->buffConfig->State.StateParam; }

}  // namespace BattleCore
