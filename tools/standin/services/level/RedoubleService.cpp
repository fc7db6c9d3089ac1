// The doubling of a hell chapter's cost and rewards.
#include "GameProto/ResDef/HellDifficultTypeConfig.h"
#include "GameProto/ResDef/LevelDifficultType.h"
#include "GameProto/net/CSHellLevelRedoubleReq.h"
#include "standin/Service.h"
#include "standin/services/level/ChapterProgress.h"
#include "standin/services/level/ChapterRun.h"
#include "standin/services/social/Teams.h"

namespace StandIn {

void RegisterRedoubleService(Server& server) {
  Serve<net::CSHellLevelRedoubleReq>(server, [](Player& player, const net::CSHellLevelRedoubleReq& request) {
    const ResDef::ChapterConfig& chapter = ChapterRow(request.Chapter);
    Require(chapter.Difficult == ResDef::LevelDifficultType::DifficultHell, "只有炼狱可以加倍");
    Require(IsUnlocked(player, chapter), "该章节尚未解锁");
    Require(!TeamOf(player), "组队期间不能加倍");  // his mate has come for the present price
    // The rewards follow the count, and he has paid for the present one.
    const net::ChapterInfo& underWay = player.Kept<ChapterRun>().chapter;
    Require(underWay.ChapterID != chapter.ChapterID || underWay.Difficult != chapter.Difficult, "挑战途中不能加倍");
    int32_t& count = ProgressIn(player, request.Chapter).RedoubleCnt;
    count = Table<ResDef::HellDifficultTypeConfig>().Find(count + 1) ? count + 1 : 0;
    RenewInvitations(player);
  });
}

}  // namespace StandIn
