/*
 * Works out how gained experience or a PvP death changes a player's level, and reports the result
 * through the callback. The modes share one levelling loop and differ in their tables and in
 * whether a running total is kept. Since the next calculation starts from the stored Level and
 * Exp, the callback has to save them before more is added.
 */
#include "BattleCore/levels/rewards/LevelExpCalc.h"

#include "BattleCore/kernel/actor/ActorEntity.h"
#include "BattleCore/kernel/battle/BattleContext.h"
#include "BattleCore/kernel/config/GuardBlitzConfigMgr.h"
#include "BattleCore/kernel/config/MiJingConfigMgr.h"
#include "BattleCore/kernel/config/PvpConfigMgr.h"
#include "BattleCore/levels/BattleLevelLogic.h"

namespace BattleCore {
namespace {

// These overloads let the shared loop read the requirement, which the tables keep under different
// names.
int32_t ExpNeeded(const PvpLevelUpConfig& row) { return row.Exp; }
int32_t ExpNeeded(const MiJingLevelUpConfig& row) { return row.Score; }
int32_t ExpNeeded(const GuardBlitzLevelUpConfig& row) { return row.Score; }

template <class PlayerInfo, class RowOfLevel>
ExpParam Gain(uint64_t roleId, const PlayerInfo& info, int32_t exp, RowOfLevel rowOfLevel) {
  ExpParam change{.roleId = roleId, .oldLv = info.Level, .newLv = info.Level, .oldExp = info.Exp};
  int32_t left = info.Exp + exp;
  // With 30 held, 100 gained and levels that need 50, 70 and 90, 130 becomes 80, then 10: two
  // levels up with 10 left. At a level without a row the loop ends and newExp keeps its default.
  while (const auto* row = rowOfLevel(change.newLv)) {
    if (left < ExpNeeded(*row)) {
      change.newExp = left;
      break;
    }
    left -= ExpNeeded(*row);
    ++change.newLv;
  }
  return change;
}

template <class PlayerInfo, class RowOfLevel>
ExpParam Score(uint64_t roleId, PlayerInfo& info, int32_t exp, RowOfLevel rowOfLevel) {
  // The total is raised before the callback runs, so the callback already sees the new one in the
  // mode's data.
  info.TotalExp += exp;
  ExpParam change = Gain(roleId, info, exp, rowOfLevel);
  change.totalExp = info.TotalExp;
  return change;
}

const PvpLevelUpConfig* PvpRowOf(int32_t level) { return PvpConfigMgr::Instance().GetPvpLevelUpCfg(level); }

}  // namespace

void LevelExpCalc::AddExp(ActorEntity* actor, int32_t exp) {
  if (!actor) return;
  const uint64_t roleId = actor->CreateData.RoleId();
  BattleLogicData& data = m_owner.GetBattleLogicData();

  // The modes are tested independently, so one call reports once for each whose data is present.
  if (const BattlePvpPlayerInfo* info = data.FindPvpInfo(roleId)) {
    m_expChangeCallBack(actor, Gain(roleId, *info, exp, PvpRowOf));
  }
  if (data.m_battleMiJingLevelData) {
    const auto rowOf = [](int32_t level) { return MiJingConfigMgr::Instance().GetMiJingLevelUpCfg(level); };
    m_expChangeCallBack(actor, Score(roleId, *data.m_battleMiJingLevelData, exp, rowOf));
  }
  if (data.m_battlGuardBlitzLevelData) {
    const auto rowOf = [difficult = m_owner.Context().GuardBlitzDifficult()](int32_t level) {
      return GuardBlitzConfigMgr::Instance().GetGuardBlitzLevelUpCfg(difficult, level);
    };
    m_expChangeCallBack(actor, Score(roleId, *data.m_battlGuardBlitzLevelData, exp, rowOf));
  }
}

void LevelExpCalc::PvpActorDie(ActorEntity* actor) {
  const BattlePvpPlayerInfo* info = m_owner.GetBattleLogicData().FindPvpInfo(actor->CreateData.RoleId());
  if (!info) return;

  ExpParam change{.roleId = info->RoleId, .oldLv = info->Level, .newLv = info->Level, .oldExp = info->Exp};
  if (info->Exp >= 1) {
    change.loseExpVal = info->Exp;
  } else {
    // The protected level itself is kept: with a protection of 3, a player at 3 stays and one at 4
    // falls to 3.
    const bool losesLevel = PvpConfigMgr::Instance().GetIntParam(PvpFuncID::PvpLvProtect) < info->Level;
    if (losesLevel) --change.newLv;
    const PvpLevelUpConfig* row = PvpRowOf(change.newLv);
    if (!row) return;
    change.loseExpVal = row->Exp / 2;
    // Falling to a level that needs 101 costs 50, as the half is rounded down, and leaves 51
    // there. A protected player is reported with the same kind of loss but no newExp.
    if (losesLevel) change.newExp = row->Exp - change.loseExpVal;
  }
  m_expChangeCallBack(actor, change);
}

}  // namespace BattleCore
