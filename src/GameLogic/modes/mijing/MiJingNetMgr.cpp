/*
 * Routes the mode's pushes into MiJingDataMgr and sends its requests. No method waits for an
 * answer: the role's record comes back through a handler that Init sets, so Init must run before
 * the first request.
 */
#include "GameLogic/modes/mijing/MiJingNetMgr.h"

#include "BattleCore/kernel/battle/Battle.h"
#include "BattleCore/verify/BattleReport.h"
#include "GameLogic/battle/flow/BattleCoreSys.h"
#include "GameLogic/modes/mijing/MiJingDataMgr.h"
#include "GameLogic/net/Ask.h"
#include "GameProto/net/MiJingMessages.h"

namespace TzGame {

void MiJingNetMgr::Init() {
  MiJingDataMgr& data = MiJingDataMgr::Instance();
  OnPush<net::CSNotifyPlayerMiJingData>(Bind<&MiJingDataMgr::UpdateMiJingData>(&data));
  OnPush<net::CSMiJingRankAwardConfigNotify>(Bind<&MiJingDataMgr::UpdateMiJingRankAwardData>(&data));
  // The result of a fight lists its rewards, so no window shows these.
  OnPush<net::CSMiJingScoreAwardConfigNotify>({});
}

void MiJingNetMgr::PlayerMiJingDataReq() { Tell(net::CSPlayerMiJingDataReq{}); }

void MiJingNetMgr::MiJingReportBattle() {
  BattleCore::Battle* battle = BattleCoreSys::Instance().CurrentBattle();
  // Without a running battle there is no snapshot to fill the report from, so nothing is sent.
  if (battle == nullptr) return;
  net::CSMiJingReportBattle report;
  BattleCore::BattleReport::FillCSMiJingBattleResult(battle->GetCurrSnap(), report.BattleResult);
  Tell(report);
}

}  // namespace TzGame
