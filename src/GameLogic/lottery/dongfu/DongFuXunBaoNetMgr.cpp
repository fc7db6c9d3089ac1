/*
 * Passes the cave hunt's pushes on to the data manager and sends the player's requests. None of
 * the requests writes to the stored state itself.
 */
#include "GameLogic/lottery/dongfu/DongFuXunBaoNetMgr.h"

#include "GameLogic/common/activity/Claiming.h"
#include "GameLogic/events/IDongFuXunBaoUI.h"
#include "GameLogic/lottery/dongfu/DongFuXunBaoDataMgr.h"
#include "GameProto/net/CaveTreasureMessages.h"

namespace TzGame {

void DongFuXunBaoNetMgr::Init() {
  OnPush<net::CSNotifyCaveTreasureData>(
      [](const net::CSNotifyCaveTreasureData& data) { DongFuXunBaoDataMgr::Instance().UpdataDongFuXunBaoData(data); });
  OnPush<net::CSNotifyCaveTreasureCfg>([](const net::CSNotifyCaveTreasureCfg& config) {
    DongFuXunBaoDataMgr::Instance().UpdataDongFuXunBaoCfg(config);
  });
  // The result of buying a gift comes as a push, not as the answer to a request made here. Only an
  // accepted purchase shows its rewards.
  OnPush<net::CSCaveTreasureBuyGiftRes>([](const net::CSCaveTreasureBuyGiftRes& bought) {
    if (Accepted(bought.Result)) ICommUI::ShowGetRewardUI(bought.BootyAwardList, /*bShowExp=*/false);
  });
}

// Clears the state, so that the next role does not start with this one's cells and claims.
void DongFuXunBaoNetMgr::OnRoleLogout() { DongFuXunBaoDataMgr::Instance().OnRoleLogout(); }

void DongFuXunBaoNetMgr::DongFuXunBaoOpenPrizeReq(uint32_t cellId) {
  AskForAwards(net::CSCaveTreasureOpenPrizeReq{cellId});
}

void DongFuXunBaoNetMgr::DongFuXunBaoEnterNextRountReq() { Ask(net::CSCaveTreasureEnterNextRoundReq{}); }

void DongFuXunBaoNetMgr::DongFuXunBaoSelectFinalReq(uint32_t poolId) {
  // The answer only raises an event for the window, with its effect; the chosen id is not stored
  // here.
  Ask(net::CSCaveTreasureSelectFinalReq{poolId},
      [](const net::CSCaveTreasureSelectFinalRes&) { IDongFuXunBaoUI::RefereshRewardList(/*isPlayEffect=*/true); });
}

void DongFuXunBaoNetMgr::DongFuXunBaoTaskFinishReq(uint32_t taskId) {
  AskForAwards(net::CSCaveTreasureTaskFinishReq{taskId});
}

void DongFuXunBaoNetMgr::DongFuXunBaoOpenCountAwardReq(uint32_t openCount) {
  AskForAwards(net::CSCaveTreasureOpenCntAwardReq{.OpenCnt = openCount});
}

// The same message as for a single threshold, but with the flag set in place of a count.
void DongFuXunBaoNetMgr::ClaimAllOpenCountAwards() {
  AskForAwards(net::CSCaveTreasureOpenCntAwardReq{.IsAllAward = 1});
}

}  // namespace TzGame
