// The five-element cellar as the server has last told it: the floor with its cards, its preview, the gifts and the
// news.
#pragma once

#include "GameLogic/app/BaseLogicSys.h"
#include "GameLogic/role/ActorAttrImpactMgr.h"
#include "GameProto/net/CSGetWXDungeonRecordRes.h"
#include "GameProto/net/CSNotifyWXDungeonFloorData.h"
#include "GameProto/net/CSNotifyWXDungeonFloorShowData.h"
#include "GameProto/net/CSNotifyWXDungeonGiftData.h"

namespace TzGame {

class FiveElementCellarDataMgr : public BaseLogicSys<FiveElementCellarDataMgr> {
 public:
  void OnRoleLogout() override { m_state = {}; }

  void UpdtaFiveElemFloorData(const net::CSNotifyWXDungeonFloorData& floor);
  void UpdtaFiveElemShowData(const net::CSNotifyWXDungeonFloorShowData& preview);
  void UpdtaFiveElemBuyGiftData(const net::CSNotifyWXDungeonGiftData& gifts);
  void UpdtaFiveElemBroadData(const net::CSGetWXDungeonRecordRes& news);

  // Counted from 1.
  int CurLayer() const { return m_state.floor.CurrFloorID; }
  // What turning a card costs; the count that is left.
  int HeZuiChuCount() const { return m_state.floor.HeZuiChu; }
  // Before that he sees the preview, with all cards open.
  bool IsStartExplore() const { return m_state.floor.IsExplore == 1; }
  bool IsBossDefeated() const;
  bool GetIsRecFinalReward() const { return m_state.floor.IsAwardFinalBoss == 1; }

  const net::CSNotifyWXDungeonFloorData& FiveElemFloorData() const { return m_state.floor; }
  const net::CSNotifyWXDungeonFloorShowData& FiveElemShowData() const { return m_state.preview; }
  const List<net::CSWuXingDungeonGiftData>& FiveElemShowGiftDataList() const { return m_state.gifts.GiftList; }
  const net::CSGetWXDungeonRecordRes& BroadData() const { return m_state.news; }
  // The sum of what the floor's buffs add.
  ActorAttrImpactMgr BuffAttributes() const;

  // He can turn a card, or take the final award.
  bool CheckRed() const;

 private:
  struct State {
    net::CSNotifyWXDungeonFloorData floor = {.CurrFloorID = 1};
    net::CSNotifyWXDungeonFloorShowData preview;
    net::CSNotifyWXDungeonGiftData gifts;
    net::CSGetWXDungeonRecordRes news;
  };

  State m_state;
};

}  // namespace TzGame
