// The state of the dice board: its path of grids, where the role stands on it, and the tasks, gifts and exchanges that
// bring dice.
#pragma once

#include "GameProto/ResDef/ActivityType.h"
#include "GameProto/net/CSNotifyTreasureHuntActCfg.h"
#include "GameProto/net/CSNotifyTreasureHuntActData.h"
#include "QorProtoBase/Singleton.h"

namespace TzGame {

constexpr auto kDiceBoardActivity = ResDef::ActivityType::ACTIVITY_TYPE_TREASURE_HUNT_ACT;

class TreasureHuntTravelDataMgr : public Singleton<TreasureHuntTravelDataMgr> {
 public:
  void OnNotifyTreasureHuntTravelActCfg(const net::CSNotifyTreasureHuntActCfg& config);
  // A total push replaces the entries; any other merges its own into them.
  void OnNotifyTreasureHuntTravelActData(const net::CSNotifyTreasureHuntActData& data);
  void OnRoleLogout() { m_state = {}; }

  const net::CSNotifyTreasureHuntActCfg& TreasureHuntActCfg() const { return m_state.config; }
  const net::CSNotifyTreasureHuntActData& TreasureHuntActData() const { return m_state.data; }

  // Null for none, here and below.
  const net::CSTreasureHuntGridCfgEntry* GetGridCftEntry(int gridId) const;
  const net::CSTreasureHuntTaskDataEntry* GetTaskDataEntry(uint32_t taskId) const;
  const net::CSTreasureHuntGiftDataEntry* GetGiftDataEntry(uint32_t giftId) const;
  const net::CSTreasureHuntCircleDataEntry* GetCircleDataEntry(uint32_t circleCount) const;
  const net::CSTreasureHuntExchangeEntry* GetExchangeDataEntry(uint32_t exchangeId) const;
  // From the start, which is no grid, the path leads to the first.
  int NextGridOf(int gridId) const;

  bool HaveAnyTaskCanGetReward(int tabId) const;
  // Looks at the tasks of all tabs.
  bool CheckRedPoint() const;
  bool HaveAnyCircleBoxCanGetAward() const;

  // Rolls show their rewards at once. It stays for the run of the client.
  bool JumpAnim = false;

 private:
  struct State {
    net::CSNotifyTreasureHuntActCfg config;
    net::CSNotifyTreasureHuntActData data;
  };

  State m_state;
};

inline TreasureHuntTravelDataMgr& DiceBoard() { return TreasureHuntTravelDataMgr::Instance(); }

}  // namespace TzGame
