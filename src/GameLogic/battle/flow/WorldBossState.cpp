/*
 * Stores the two world boss messages of the server and answers questions from them. Each push
 * replaces the stored message as a whole and then raises the UI events. Storing comes first
 * because listeners read the new values back from here, as the boss bar does.
 */
#include "GameLogic/battle/flow/WorldBossState.h"

#include <algorithm>
#include <utility>

#include "GameLogic/battle/flow/BattleCoreSys.h"
#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/common/activity/ActivityDataMgr.h"
#include "GameLogic/events/IBattleUI.h"
#include "GameLogic/events/IFuncOpenLogic.h"
#include "GameProto/Params.h"
#include "GameProto/ResDef/FuncIdDef.h"
#include "GameProto/ResDef/FuncType.h"

namespace TzGame {

void WorldBossState::HandWorldBossData(const net::CSNotifyWorldBossData& bosses) {
  const auto statusBefore = std::exchange(m_bosses, bosses).Status;
  // Caps the stage at the number of bosses: stage 4 of 3 becomes 3, which lets IsKillAllBoss know
  // the last boss by equality. With an empty list it becomes 0, for which BossAt gives null.
  m_bosses.CurrStage = std::min(m_bosses.CurrStage, m_bosses.BossCount());
  // In any other battle the report would only use up places of the record.
  const net::CSWorldBossDataEntry* boss = BattleSys::Instance().IsWorldBoss() ? CurWorldBossDataInLevel() : nullptr;
  if (boss != nullptr) BattleCoreSys::Instance().UpdateWorldBossHP(boss->BossHp, boss->BossHpMaxRecordCnt);
  IBattleUI::RefreshWorldBossData();
  if (m_bosses.Status != statusBefore) IFuncOpenLogic::UpdateEnterRedNote(ResDef::FuncType::FUNC_TYPE_SJG);
}

void WorldBossState::HandPlayerData(const net::CSNotifyPlayerWorldBossData& fights) {
  m_fights = fights;
  IBattleUI::RefreshBuyBossFightCnt();
  IFuncOpenLogic::UpdateEnterRedNote(ResDef::FuncType::FUNC_TYPE_SJG);
}

const net::CSWorldBossDataEntry* WorldBossState::BossAt(int stage) const {
  // Stages count from 1 and the list from 0, so stage 1 is element 0.
  return stage >= 1 && stage <= m_bosses.BossCount() ? &m_bosses.BossList[stage - 1] : nullptr;
}

const net::CSWorldBossDataEntry* WorldBossState::CurWorldBossDataInLevel() const {
  return BossAt(BattleSys::Instance().GetCurProcess());
}

bool WorldBossState::IsKillAllBoss() const {
  const net::CSWorldBossDataEntry* boss = CurWorldBossData();
  // The boss counts as beaten when his health is 0 or when no health bars are left, whichever the
  // server reports.
  return boss && m_bosses.CurrStage == m_bosses.BossCount() && (boss->BossHp == 0 || boss->BossHpMaxRecordCnt < 1);
}

int WorldBossState::LeftFightCount() const {
  const int free = IntParam(ResDef::FuncIdDef::WorldBossDailyBattleNum);
  // With 2 free, 1 bought, 1 for an ad and 3 fought, 1 is left. The result is not held at 0, so
  // callers should test for more than 0.
  return free + m_fights.BuyBattleNum + m_fights.WatchAdNum - m_fights.BattleCount;
}

bool WorldBossState::IsEnterWorldBoss() const {
  using enum net::WorldBossStatus;
  const bool isOn = m_bosses.Status == WORLD_BOSS_STATUS_PREPARE || m_bosses.Status == WORLD_BOSS_STATUS_START;
  return isOn && ActivityDataMgr::Instance().IsActivtyOpen(ResDef::ActivityType::ACTIVITY_TYPE_WORLD_BOSS) &&
         LeftFightCount() > 0;
}

}  // namespace TzGame
