/*
 * Runs the traps from a looping frame timer that lives from OnInit to OnDestroy. In each tick a
 * trap first moves or switches in OnUpdate; then, if it can hurt at that moment, it collects the
 * actors standing on it and gives them its buff.
 */
#include "BattleCore/levels/items/Traps.h"

#include "BattleCore/combat/buffs/BuffManger.h"
#include "BattleCore/kernel/actor/ActorEntity.h"
#include "BattleCore/kernel/battle/FTimerMgr.h"
#include "BattleCore/levels/BattleLevelLogic.h"
#include "BattleCore/levels/items/ActorsOnItem.h"
#include "GameProto/BattleCore/LevelBaseConfig.h"

namespace BattleCore {
namespace {

constexpr FP kSpikeChangeSeconds = 2;
constexpr FP kWheelStepPerTick = FP::EN1;

}  // namespace

void TrapEntity::OnInit() {
  m_updateTimer = Context().timerMgr->CreateLoopFrameTimer("trap update timer", [this] { UpdateTimer(); });
}

void TrapEntity::OnDestroy() { Context().timerMgr->DestroyTimer(m_updateTimer); }

// A trap that destroys itself at its first victim still hits the others of that tick.
void TrapEntity::UpdateTimer() {
  FlushVisualEvent();
  OnUpdate();
  if (!NeedCheckCollision()) return;
  FindActorsOnItem(*this, m_listHit);
  for (ActorEntity* actor : m_listHit) {
    if (!actor->BuffMgr->IsBuffStateSet(BuffStateID::BUFF_STATE_NO_TRAP_DAMAGE)) DoTrapDamage(*actor);
  }
}

void TrapEntity::DoTrapDamage(ActorEntity& actor) {
  const MapItemCfg& trap = ItemCfg();
  if (trap.BuffId != 0) actor.BuffMgr->AddBuff(trap.BuffId, nullptr, {.promoteVal = CalcDamage(trap.Atk)});
  // DestroyItem takes the trap off the level's list but keeps its memory, so the loop in
  // UpdateTimer can go on.
  if (trap.AutoDestroy == 1) Context().logic->DestroyItem(this);
}

FP TrapEntity::CalcDamage(FP value) const {
  const LevelBaseConfig* level = Context().logic->GetCurLevelBaseCfg();
  // An Atk of 100 with an AttackAddRate of 0.5 gives 150.
  return level ? value * (1 + level->AttackAddRate) : value;
}

void JianciTrapEntity::OnUpdate() {
  if (Context().time < m_nextChgTime) return;
  m_nextChgTime = Context().time + kSpikeChangeSeconds;
  m_isVisible = !m_isVisible;
  SendVisualEvent(EntityVisualEvent::LEVEL_JIANCI_TRAP_VISIBLE_CHG, m_isVisible, VisualDelivery::Merged);
}

void WheelTrapEntity::OnInit() {
  // The base call starts the update timer; without it the wheel would neither move nor hurt.
  TrapEntity::OnInit();
  m_initPos = transform.Position();
}

void WheelTrapEntity::OnUpdate() {
  const bool isHoriz = ItemCfg().Width >= 2;
  const FP maxVal = isHoriz ? ItemCfg().Width : ItemCfg().Height;
  m_curVal += kWheelStepPerTick * m_direct;
  // The value is clamped at both ends as the direction flips. With a maximum of 0 both tests hold
  // in one tick, and the wheel stays where it is.
  if (m_curVal >= maxVal) {
    m_direct = -m_direct;
    m_curVal = maxVal;
  }
  if (m_curVal <= 0) {
    m_direct = -m_direct;
    m_curVal = 0;
  }
  transform.SetPosition(m_initPos + (isHoriz ? TSVector(m_curVal, 0, 0) : TSVector(0, 0, -m_curVal)));
}

}  // namespace BattleCore
