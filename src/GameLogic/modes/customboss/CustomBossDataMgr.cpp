/*
 * Holds the state of the custom bosses and tells the windows when it changes. The Hand methods
 * store what the server sent and then raise one event each. The buff methods change the local
 * choice, kept by boss, and raise RefreshBossBuff; ReqBossBufComfire sends that choice. Logout
 * resets all of this, but not the selected boss, which lives in the saved data.
 */
#include "GameLogic/modes/customboss/CustomBossDataMgr.h"

#include <algorithm>

#include "GameLogic/app/save/SaveRecords.h"
#include "GameLogic/events/ICustomBossUI.h"
#include "GameLogic/modes/customboss/CustomBossCfgMgr.h"
#include "GameLogic/modes/customboss/CustomBossNetMgr.h"
#include "GameProto/Table.h"
#include "QorProtoBase/Find.h"

namespace TzGame {

int CustomBossDataMgr::CurSelectBossID() const {
  return ClientSaveData::Instance().GetSaveData<ActorSaveData>().CurCustomBossID;
}

void CustomBossDataMgr::SelectBoss(int bossId) {
  auto& saved = ClientSaveData::Instance().GetSaveData<ActorSaveData>();
  // exchange stores the new id and returns the old one, so only a change is saved: 3 after 3
  // writes nothing, 4 after 3 does.
  if (std::exchange(saved.CurCustomBossID, bossId) != bossId) saved.Save();
}

void CustomBossDataMgr::HandBossData(const net::CSNotifyCustomBossData& bosses) {
  // A total list replaces the old one and any other is merged. If bosses 1 and 2 are known, a
  // partial list with 2 overwrites 2 and leaves 1.
  if (bosses.IsTotal == 1) m_state.bosses.clear();
  for (const net::CSCustomBossEntry& boss : bosses.BossList) m_state.bosses[boss.BossID] = boss;
  ICustomBossUI::RefreshBossData();
}

void CustomBossDataMgr::HandCustomBossPlayerData(const net::CSNotifyCustomBossPlayerData& today) {
  m_state.today = today;
  ICustomBossUI::RefreshAwardUIData();
}

void CustomBossDataMgr::HandbattleHistory(const net::CSGetCustomBossRecordRes& history) {
  m_state.history.assign(history.RecordList.begin(), history.RecordList.end());
  ICustomBossUI::RefreshPlayerBattleInfo();
}

const net::CSCustomBossEntry* CustomBossDataMgr::GetBossData(uint32_t bossId) const {
  return FindIn(m_state.bosses, bossId);
}

bool CustomBossDataMgr::IsGetAwarded(int hardPoint) const {
  return std::ranges::any_of(m_state.today.AwardList,
                             [&](const auto& taken) { return std::cmp_equal(taken.HardPoint, hardPoint); });
}

bool CustomBossDataMgr::IsCanGetAll() const {
  return std::ranges::any_of(Table<ResDef::CustomBossAwardConfig>(), [this](const auto& award) {
    // The same rule as in ClaimOf of the award window; if one changes, the other must follow.
    return award.HardPoint <= BestHardPointToday() && !IsGetAwarded(award.HardPoint);
  });
}

const std::vector<int>& CustomBossDataMgr::GetCurBossSelectBuffs(int bossId) const {
  // The shared empty list lets a reference be returned for a boss without choices, without adding
  // an entry to the map.
  static const std::vector<int> kNone;
  const std::vector<int>* chosen = FindIn(m_state.chosenBuffs, bossId);
  return chosen != nullptr ? *chosen : kNone;
}

bool CustomBossDataMgr::GetBuffIsSelect(int bossId, int buffId) const {
  return std::ranges::count(GetCurBossSelectBuffs(bossId), buffId) > 0;
}

void CustomBossDataMgr::AddBossBuff(int bossId, int buffId) {
  // Keeps each id in the list once. The event is raised even if nothing was added.
  if (!GetBuffIsSelect(bossId, buffId)) m_state.chosenBuffs[bossId].push_back(buffId);
  ICustomBossUI::RefreshBossBuff();
}

void CustomBossDataMgr::AddBossALLBuff(int bossId) {
  for (const auto* buff : CustomBossCfgMgr::Instance().GetBuffListByBossId(bossId)) {
    // Missing buffs go behind those already chosen: with 3 chosen and 1, 2, 3 in the table, the
    // list becomes 3, 1, 2. AddBossBuff is not used, as it would raise an event for each buff.
    if (!GetBuffIsSelect(bossId, buff->BuffID)) m_state.chosenBuffs[bossId].push_back(buff->BuffID);
  }
  ICustomBossUI::RefreshBossBuff();
}

void CustomBossDataMgr::RemoveBossBuff(int bossId, int buffId) {
  // For a boss without choices this creates an empty list, which reads the same as no entry.
  std::erase(m_state.chosenBuffs[bossId], buffId);
  ICustomBossUI::RefreshBossBuff();
}

void CustomBossDataMgr::RemoveBossAllBuff(int bossId) {
  m_state.chosenBuffs.erase(bossId);
  ICustomBossUI::RefreshBossBuff();
}

void CustomBossDataMgr::ReqBossBufComfire() const {
  // The boss is taken from the saved data, so a window must call SelectBoss before it confirms.
  const int bossId = CurSelectBossID();
  CustomBossNetMgr::Instance().CustomBossCustomReq(bossId, GetCurBossSelectBuffs(bossId));
}

}  // namespace TzGame
