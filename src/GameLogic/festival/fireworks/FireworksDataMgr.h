// The state of the fireworks: the prizes and stages of the server, what this role and the whole server have set off,
// and the deeds that bring more.
#pragma once

#include <span>

#include "GameLogic/app/BaseLogicSys.h"
#include "GameProto/net/CSNotifyGetYanHuaItemCondition.h"
#include "GameProto/net/CSNotifyPlayerStageBootyRecord.h"
#include "GameProto/net/CSNotifyYanHuaActCfg.h"

namespace TzGame {

enum class FireworksRewardState { None, HasGet, NotGet, NotReached };

class FireworksDataMgr : public BaseLogicSys<FireworksDataMgr> {
 public:
  void OnRoleLogout() override { m_state = {}; }

  void UpdateFireworksActCfg(const net::CSNotifyYanHuaActCfg& config) { m_state.config = config; }
  void UpdateTotalItemCnt(uint32_t count);
  void UpdatePlayerItemCnt(uint32_t count);
  // Adds to the stages that are taken; an empty record clears them.
  void UpdatePlayerBootyRecord(const net::CSNotifyPlayerStageBootyRecord& record);
  // Kinds that the push leaves out keep their progress; an empty push clears all.
  void UpdateFireworksItemConData(const net::CSNotifyGetYanHuaItemCondition& progress);

  const net::CSNotifyYanHuaActCfg& GetCsNotifyYanHuaActCfg() const { return m_state.config; }
  uint32_t GetSvrTotalItemCnt() const { return m_state.serverCount; }
  uint32_t GetPlayerItemCnt() const { return m_state.playerCount; }

  // Stages count from 1. Null for none.
  const net::CSYanHuaActStageBootyCfgEntry* GetActStageBootyCfgEntry(uint32_t stage) const;
  FireworksRewardState GetStageRewardState(uint32_t stage) const;
  // The pool has three lines: two prizes, three, and all others.
  std::span<const net::CSYanHuaActCellEntry> GetYanHuaCfgListByIndex(int line) const;

  uint32_t GetItemHasFinishCnt(uint32_t getType) const;
  FireworksRewardState GetItemRewardState(uint32_t getType, uint32_t needed) const;
  uint32_t GetHasFireworkdCnt() const;
  // How many a batch sets off.
  uint32_t BatchCount() const;

  bool CheckCanGetItem() const;
  bool CheckCanGetReward() const;
  bool CheckCanChouJiang(bool batch) const;
  bool CheckCanOperate() const { return CheckCanGetItem() || CheckCanGetReward() || CheckCanChouJiang(false); }

 private:
  struct State {
    net::CSNotifyYanHuaActCfg config;
    uint32_t serverCount = 0;
    uint32_t playerCount = 0;
    std::vector<uint32_t> takenStages;
    std::vector<net::CSYanHuaGetItemEntry> progress;
  };

  State m_state;
};

}  // namespace TzGame
