/*
 * Feeds the guard blitz pushes to ShouWeiShanJiDataMgr and sends the mode's requests. Results are
 * not written here: the data manager changes through the two pushes and is emptied at logout.
 */
#include "GameLogic/modes/guardblitz/ShouWeiShanJiNetMgr.h"

#include "GameLogic/common/activity/Claiming.h"
#include "GameLogic/level/stage/LevelNetMsgMgr.h"
#include "GameLogic/modes/guardblitz/ShouWeiShanJiDataMgr.h"
#include "GameProto/net/GuardBlitzMessages.h"

namespace TzGame {

void ShouWeiShanJiNetMgr::Init() {
  ShouWeiShanJiDataMgr& data = ShouWeiShanJiDataMgr::Instance();
  OnPush<net::CSNotifyGuardBlitzCfg>(Bind<&ShouWeiShanJiDataMgr::UpdtaShouWeiShanJiCfg>(&data));
  OnPush<net::CSNotifyGuardBlitzData>(Bind<&ShouWeiShanJiDataMgr::UpdtaShouWeiShanJiData>(&data));
}

// The data manager is a singleton that outlives the role, so without this the next role would see
// the last one's scores and awards.
void ShouWeiShanJiNetMgr::OnRoleLogout() { ShouWeiShanJiDataMgr::Instance().OnRoleLogout(); }

void ShouWeiShanJiNetMgr::ShowWeiGetScoreRewardReq(uint32_t awardId) {
  AskForAwards(net::CSGuardBlitzScoreAwardReq{.ID = awardId});
}

// Leaves ID at its default, since IsAll asks for every score award at once.
void ShouWeiShanJiNetMgr::GetAllScoreRewardsReq() { AskForAwards(net::CSGuardBlitzScoreAwardReq{.IsAll = 1}); }

void ShouWeiShanJiNetMgr::ShowWeiGetBaoKuRewardReq(uint32_t awardId) {
  AskForAwards(net::CSGuardBlitzTreasuryAwardReq{.ID = awardId});
}

void ShouWeiShanJiNetMgr::GuardBlitzChangeDifficultReq(int difficult) {
  // The start request carries no difficulty, so it must wait until the server has answered this
  // one.
  Ask(net::CSGuardBlitzChangeDifficultReq{difficult},
      [] { LevelNetMsgMgr::Instance().StartModeReq(ResDef::ChapterType::CHAPTER_TYPE_GUARD_BLITZ); });
}

void ShouWeiShanJiNetMgr::ShowWeiTodayFirstClickReq() { Ask(net::CSGuardBlitzClickReq{}); }

}  // namespace TzGame
