// The requests and pushes of the cave hunt.
#pragma once

#include "GameLogic/app/DataCenterModule.h"

namespace TzGame {

// What a request changes arrives with the next push of the state.
class DongFuXunBaoNetMgr : public DataCenterModule<DongFuXunBaoNetMgr> {
 public:
  void Init() override;
  void OnRoleLogout() override;

  static void DongFuXunBaoOpenPrizeReq(uint32_t cellId);
  static void DongFuXunBaoEnterNextRountReq();
  static void DongFuXunBaoSelectFinalReq(uint32_t poolId);
  // Claims a task's reward, or buys what a task sells.
  static void DongFuXunBaoTaskFinishReq(uint32_t taskId);
  static void DongFuXunBaoOpenCountAwardReq(uint32_t openCount);
  static void ClaimAllOpenCountAwards();
};

}  // namespace TzGame
