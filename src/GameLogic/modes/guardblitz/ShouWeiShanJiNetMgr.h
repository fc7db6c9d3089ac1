// The requests and pushes of guard blitz.
#pragma once

#include "GameLogic/app/DataCenterModule.h"

namespace TzGame {

class ShouWeiShanJiNetMgr : public DataCenterModule<ShouWeiShanJiNetMgr> {
 public:
  void Init() override;
  void OnRoleLogout() override;

  void ShowWeiGetScoreRewardReq(uint32_t awardId);
  void GetAllScoreRewardsReq();
  // The free award, or the senior one once that has been taken.
  void ShowWeiGetBaoKuRewardReq(uint32_t awardId);
  // The fight begins with the answer.
  void GuardBlitzChangeDifficultReq(int difficult);
  void ShowWeiTodayFirstClickReq();
};

}  // namespace TzGame
