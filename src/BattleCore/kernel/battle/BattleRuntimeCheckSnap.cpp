/*
 * Condenses a battle into plain records that can be compared field by field. Refresh takes the
 * players first, then counts the defenders that matter. For each player, TakeActor copies what
 * every mode has, and TakeModeData adds what the type of the running level logic calls for. The
 * records are refilled in place at every Refresh.
 */
#include "BattleCore/kernel/battle/BattleRuntimeCheckSnap.h"

#include <algorithm>

#include "BattleCore/combat/actors/ActorBootyCmpt.h"
#include "BattleCore/kernel/actor/ActorData.h"
#include "BattleCore/kernel/actor/ActorEntityHelper.h"
#include "BattleCore/kernel/actor/ActorEntityMgr.h"
#include "BattleCore/kernel/battle/BattleContext.h"
#include "BattleCore/levels/BattleLevelLogic.h"

namespace BattleCore {
namespace {

constexpr FP kMillisecondsInSecond = 1000;

void TakeActor(BattlePlayRuntimeData& record, const ActorEntity& player) {
  const ActorData& data = *player.Data;
  record.m_roleID = player.CreateData.RoleId();
  record.m_actorID = player.ActorID;
  record.m_damage = player.RealTotalDamage();
  record.m_maxDamageCount = player.RealTotalDamageCnt();

  record.m_HP = data.HP();
  record.m_MP = data.MP();
  record.m_autoReliveNum = data.AutoReliveCnt;
  record.m_totalReliveNum = data.TotalReliveCnt;
  record.NoDeathCount = data.NoDeathCount();
  record.Shield = data.Shield();
  record.TotalUseZhaoShiNum = data.TotalUseZhaoShiNum();
  record.CurLongHunSkillIndex = data.CurLongHunSkillIndex;
  record.CurSummonIndex = data.CurSummonIndex;
  record.SummonFightTime = data.GetSummonFightTime();
  record.SummonUseTime = data.GetSummonUseTime();
  record.Rage = data.Rage();
  record.RageDeclineTime = data.RageDeclineTime;

  if (const ActorBootyCmpt* booty = player.GetBootyMgr()) {
    record.m_gold = static_cast<int32_t>(booty->Gold());
    // The list holds pointers to config rows, so comparing two records compares the rows'
    // addresses, not their contents.
    record.m_bootAwardCfgs = booty->BootyAwardCfg();
  }
}

// Replaces the target with the non-zero ids in their old order: 7, 0, 9 becomes 7, 9.
void CopyIdsButZero(const std::vector<uint32_t>& from, std::vector<uint32_t>& to) {
  to = from;
  std::erase(to, 0u);
}

void TakeTransformations(BattlePlayRuntimeData& record, const ActorData& data) {
  record.HaveBianShenExtraData = true;
  record.BianShenExtraDataCount = 0;
  for (size_t slot = 0; slot < data.BianShenEntrys.size(); ++slot) {
    const BianShenEntry& entry = data.BianShenEntrys[slot];
    // An unused entry is skipped but the others keep their slot: with type 0 in slot 0 and type 5
    // in slot 1, the count is 1 and the data stands at index 1. The record has two slots, so no
    // used entry may lie beyond index 1.
    if (entry.m_bianShenType == 0) continue;
    record.m_bianShenExtraDatas[slot] = {entry.m_bianShenType, entry.m_leftBianShenCount, entry.m_addBianShenCount};
    ++record.BianShenExtraDataCount;
  }
  CopyIdsButZero(data.m_learnBianShenSkillIdList, record.LearnBianShenSkillIdList);
  CopyIdsButZero(data.m_activeFiveElemSkillIdList, record.ActiveFiveElemSkillIdList);
}

void TakePvpRecord(BattlePlayRuntimeData& record, BattlePvpLevelData& pvp) {
  const BattlePvpPlayerInfo* info = pvp.GetPlayerBattleInfo(record.m_roleID);
  // A player unknown to the PVP data leaves HavePvpExtraData false.
  if (!info) return;
  const PvpPlayerBattleRecore& score = info->BattleRecore;
  record.HavePvpExtraData = true;
  record.m_pvpExtraData = {.KillCnt = score.KillCnt,
                           .DiedCnt = score.DiedCnt,
                           .Level = info->Level,
                           .LastKillTime = (score.LastKillTime * kMillisecondsInSecond).AsInt(),
                           .AssistCnt = score.AssistKillCnt};
}

// Without a level logic all four flags stay false. Transformations are taken in every mode but
// PVP, and the two score modes add their own data on top of them. Mode data that is null is passed
// over, and its flag stays false.
void TakeModeData(BattlePlayRuntimeData& record, const ActorData& data, BattleLevelLogic* logic) {
  // Records are reused, so each flag starts false and is set again only where its data is filled.
  record.HavePvpExtraData = false;
  record.HaveMiJingleExtraData = false;
  record.HaveBianShenExtraData = false;
  record.HaveGuardBlitzExtraData = false;
  if (!logic) return;

  const LevelLogicType type = logic->LogicType();
  BattleLogicData& mode = logic->GetBattleLogicData();
  if (type != LevelLogicType::PVPLevelType) {
    TakeTransformations(record, data);
  } else if (mode.m_battlePvpLevelData) {
    TakePvpRecord(record, *mode.m_battlePvpLevelData);
  }
  if (type == LevelLogicType::MiJingLevelType && mode.m_battleMiJingLevelData) {
    record.HaveMiJingleExtraData = true;
    record.m_mijingScore = mode.m_battleMiJingLevelData->TotalExp;
    record.m_mijingWave = mode.m_battleMiJingLevelData->MaxWave;
  }
  if (type == LevelLogicType::GuardBlitzLevelType && mode.m_battlGuardBlitzLevelData) {
    record.HaveGuardBlitzExtraData = true;
    record.m_guardBlitzExtraData.GuardBlitzTotalScore = mode.m_battlGuardBlitzLevelData->TotalExp;
  }
}

bool IsLivingMonster(const ActorEntity* actor) {
  // Neither dead monsters nor living defenders of other actor types count.
  return !ActorEntityHelper::IsDied(actor) && actor->ActorType() == ActorEntityType::eMonster;
}

}  // namespace

void BattleRuntimeCheckSnap::Refresh(const BattleContext& context) {
  const ActorList& players = context.actorMgr->GetPlayerEntityList();
  // Players beyond the sixth are left out: of eight, the first six in list order are recorded.
  m_playerCount = std::min(static_cast<int32_t>(players.size()), kMaxPlayers);
  for (int32_t i = 0; i < m_playerCount; ++i) {
    // TakeActor must come first, because the PVP lookup in TakeModeData uses the role id that it
    // stores.
    TakeActor(m_playerData[i], *players[i]);
    TakeModeData(m_playerData[i], *players[i]->Data, context.logic);
  }

  const ActorList& defenders = context.actorMgr->GetAllActorsBySide(ActorEntitySide::SideDef);
  m_monsterCount = static_cast<int32_t>(std::count_if(defenders.begin(), defenders.end(), IsLivingMonster));
}

}  // namespace BattleCore
