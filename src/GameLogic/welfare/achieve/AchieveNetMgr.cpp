/*
 * Passes the server's achievement push on to AchieveInfoMgr and sends the two claim requests,
 * which do not themselves touch the stored achievements.
 */
#include "GameLogic/welfare/achieve/AchieveNetMgr.h"

#include "GameLogic/common/activity/Claiming.h"
#include "GameLogic/welfare/achieve/AchieveInfoMgr.h"
#include "GameProto/net/SignInMessages.h"

namespace TzGame {

void AchieveNetMgr::RegCmdHandle() {
  OnPush<net::CSAchieveNotifyRes>([](const net::CSAchieveNotifyRes& message) {
    AchieveInfoMgr& achievements = AchieveInfoMgr::Instance();
    // Only the value 1 replaces everything stored; with any other value, entries that are not in
    // the message stay.
    if (message.FullList == 1) return achievements.Update(message.ArrAchieve);
    achievements.UpdateIncrement(message.ArrAchieve);
  });
}

void AchieveNetMgr::RequestDrawnAchieveAward(uint32_t id) { AskForAwards(net::CSDrawnAchieveAwardReq{id}); }

void AchieveNetMgr::RequestAchieveAllAward() { AskForAwards(net::CSAchieveAllAwardReq{}); }

}  // namespace TzGame
