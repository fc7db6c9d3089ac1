/*
 * Keeps the latest server message of each kind and answers questions about it. Each update
 * replaces its message whole and then raises an event, so listeners that read back find the new
 * data. Floor and preview share one event, while gifts and news have their own.
 */
#include "GameLogic/modes/cellar/FiveElementCellarDataMgr.h"

#include "GameLogic/events/IFiveElementCellarUI.h"
#include "GameLogic/scene/buff/BuffConfigMgr.h"
#include "GameProto/Params.h"
#include "GameProto/ResDef/BuffAttrConfig.h"
#include "GameProto/ResDef/WuXingDungeonFuncID.h"
#include "GameProto/net/WXDungeonBossStateGroup.h"

namespace TzGame {

void FiveElementCellarDataMgr::UpdtaFiveElemFloorData(const net::CSNotifyWXDungeonFloorData& floor) {
  m_state.floor = floor;
  IFiveElementCellarUI::FiveElementCellarDataChange();
}

void FiveElementCellarDataMgr::UpdtaFiveElemShowData(const net::CSNotifyWXDungeonFloorShowData& preview) {
  m_state.preview = preview;
  IFiveElementCellarUI::FiveElementCellarDataChange();
}

void FiveElementCellarDataMgr::UpdtaFiveElemBuyGiftData(const net::CSNotifyWXDungeonGiftData& gifts) {
  m_state.gifts = gifts;
  IFiveElementCellarUI::UpdtaFiveElemBuyGiftData();
}

void FiveElementCellarDataMgr::UpdtaFiveElemBroadData(const net::CSGetWXDungeonRecordRes& news) {
  m_state.news = news;
  IFiveElementCellarUI::FiveElemCellarRefreshBroad();
}

bool FiveElementCellarDataMgr::IsBossDefeated() const {
  return m_state.floor.BossState == net::WXDungeonBossStateGroup::WX_DUNGEON_BOSS_STATE_DEFEAT;
}

// Adds up attribute entry 1 of each buff on the floor. Ids without a config or without that entry
// are skipped, and an id listed twice counts twice.
ActorAttrImpactMgr FiveElementCellarDataMgr::BuffAttributes() const {
  ActorAttrImpactMgr sum;
  for (const int32_t buffId : m_state.floor.BuffList) {
    const BuffConfigClient* buff = BuffConfigMgr::Instance().GetBuffConfig(buffId);
    const ResDef::BuffAttrConfig* attributes = buff ? buff->FindAttr(1) : nullptr;
    if (attributes) sum.AddAttrImpact(attributes->AttrData);
  }
  return sum;
}

bool FiveElementCellarDataMgr::CheckRed() const {
  // Once the final award is received the mark stays off, even if some of the count is left.
  if (GetIsRecFinalReward()) return false;
  const int lastFloor = IntParam(ResDef::WuXingDungeonFuncID::WX_DUNGEON_MAX_FLOOR_COUNT);
  // If the last floor is 5 and the count is 0, a defeated boss on floor 5 gives true, but one on
  // floor 4 gives false.
  return HeZuiChuCount() > 0 || (CurLayer() == lastFloor && IsBossDefeated());
}

}  // namespace TzGame
