/*
 * Drives a boss's fury with two timers in turn: a single one that waits for the wave's start time,
 * then a loop that looks once a second for buffs due again. Both work on m_boss and the records in
 * m_bossBuffDatas, which Stop clears along with the timers.
 */
#include "BattleCore/levels/waves/MiJingBossFury.h"

#include "BattleCore/combat/buffs/BuffManger.h"
#include "BattleCore/kernel/actor/ActorEntity.h"
#include "BattleCore/kernel/battle/BattleContext.h"
#include "BattleCore/kernel/battle/FTimerMgr.h"
#include "BattleCore/levels/BattleLevelLogic.h"
#include "GameProto/BattleCore/MiJingMonsterConfig.h"

namespace BattleCore {
namespace {

constexpr FP kFuryCheckSeconds = 1;
constexpr int32_t kFuryRepeats = 2;

}  // namespace

void SendMiJingTip(BattleLevelLogic& logic, MiJingTipsType tip) {
  logic.SendVisualEvent(EntityVisualEvent::LEVEL_MIJING_TIPS_CHANGE, static_cast<int32_t>(tip), VisualDelivery::Queued);
}

void MiJingBossFury::Start(ActorEntity* boss, const MiJingMonsterConfig& wave) {
  Stop();
  m_boss = boss;
  // The callback keeps a reference to the row, which therefore has to outlive the timer.
  m_bossBuffStartTimer = m_logic.Context().timerMgr->CreateOnceTimer("BossBuffStart timer", wave.FuriousStartTime,
                                                                     [this, &wave] { BreakOut(wave); });
}

void MiJingBossFury::Stop() {
  m_logic.Context().timerMgr->DestroyTimer(m_bossBuffStartTimer);
  m_logic.Context().timerMgr->DestroyTimer(m_bossBuffUpdateTimer);
  m_bossBuffDatas.clear();
}

void MiJingBossFury::BreakOut(const MiJingMonsterConfig& wave) {
  BattleContext& context = m_logic.Context();
  // The two lists are read in parallel, so each buff needs a gap at the same index.
  for (size_t i = 0; i < wave.FuriousBuffID.size(); ++i) {
    m_bossBuffDatas.push_back({wave.FuriousBuffID[i], wave.FuriousBuffGap[i], context.time, 0});
    AddToBoss(wave.FuriousBuffID[i]);
  }
  m_bossBuffUpdateTimer =
      context.timerMgr->CreateLoopTimer("BossBuffUpdate timer", kFuryCheckSeconds, [this] { RepeatDueBuffs(); });
  SendMiJingTip(m_logic, MiJingTipsType::ShowBossFuriousTipsType);
}

// The record that moves into a removed one's place waits for the next pass, as it does on the server.
void MiJingBossFury::RepeatDueBuffs() {
  const FP now = m_logic.Context().time;
  for (size_t i = 0; i < m_bossBuffDatas.size(); ++i) {
    MiJingBossBuffData& buff = m_bossBuffDatas[i];
    if (now - buff.lastTime < buff.gapSeconds) continue;
    // Copied because the erase below ends the life of what the reference points to.
    const int32_t buffId = buff.buffId;
    buff.lastTime = now;
    // With a gap of 10 a buff comes at the outbreak, then 10 and 20 seconds later, when its second
    // repeat removes the record. If two buffs share that gap, the second one's last turn falls in
    // the pass at 21.
    if (++buff.repeats >= kFuryRepeats) m_bossBuffDatas.erase(m_bossBuffDatas.begin() + static_cast<ptrdiff_t>(i));
    AddToBoss(buffId);
  }
  if (m_bossBuffDatas.empty()) Stop();
}

void MiJingBossFury::AddToBoss(int32_t buffId) {
  if (buffId != 0 && alive(m_boss)) m_boss->BuffMgr->AddBuff(buffId, nullptr);
}

}  // namespace BattleCore
