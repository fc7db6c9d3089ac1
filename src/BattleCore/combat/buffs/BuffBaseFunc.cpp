/*
 * Ties a buff function to its buff, its owner and the row that holds its parameters. Create sets
 * these before OnCreate, which may already read parameters, listen or tick. Destroy marks the
 * function as ended, then drops its listener and its timer, and calls OnDestroy last.
 */
#include "BattleCore/combat/buffs/BuffBaseFunc.h"

#include "BattleCore/combat/buffs/BufferItem.h"
#include "BattleCore/kernel/battle/BattleContext.h"
#include "BattleCore/kernel/battle/FTimerMgr.h"
#include "GameProto/BattleCore/BuffAttrConfig.h"

namespace BattleCore {
namespace {

constexpr FP kWholeShare = 10'000;

}  // namespace

void BuffBaseFunc::Create(BufferItem& item, ActorEntity* ownActor) {
  m_buffItem = &item;
  m_owner = ownActor;
  m_config = &item.AttrConfig().FuncData;
  OnCreate();
}

void BuffBaseFunc::Destroy() {
  m_destroyed = true;
  // Null for a function that never called Listen.
  if (m_stopListening) m_stopListening(*this);
  StopTicking();
  OnDestroy();
}

uint32_t BuffBaseFunc::Param(size_t index) const { return m_config->FuncParam[index]; }

// A parameter of 2500 gives 0.25; the divisor is an FP, so the fraction is kept.
FP BuffBaseFunc::ShareParam(size_t index) const { return Param(index) / kWholeShare; }

// The last event of a function that has ended must not leave a timer behind.
void BuffBaseFunc::StartTicking(FP interval) {
  if (m_destroyed || !m_tickTimer.IsNull()) return;
  m_tickTimer = Context().timerMgr->CreateLoopTimer("add buff func tick", interval, [this] { OnTick(); });
}

void BuffBaseFunc::StopTicking() { Context().timerMgr->DestroyTimer(m_tickTimer); }

void BuffBaseFunc::AddBuffToOwner(int32_t buffId) { m_owner->BuffMgr->AddBuff(buffId, nullptr); }

}  // namespace BattleCore
