// The data centre's half of the login: from the connection to a loaded role, and back at logout.
// Not built yet: the account login, the loading window and the notice of a kick-out.
#include "GameLogic/app/DLogger.h"
#include "GameLogic/app/GameTimerTick.h"
#include "GameLogic/app/QorUtil.h"
#include "GameLogic/app/player/PlayerData.h"
#include "GameLogic/companion/CompanionFeature.h"
#include "GameLogic/festival/FestivalFeature.h"
#include "GameLogic/lottery/LotteryFeature.h"
#include "GameLogic/mainui/MainUIFeature.h"
#include "GameLogic/net/DataCenterSys.h"
#include "GameLogic/net/GameClient.h"
#include "GameLogic/shop/ShopFeature.h"
#include "GameLogic/social/SocialFeature.h"
#include "GameLogic/ui/UISys.h"
#include "GameLogic/welfare/WelfareFeature.h"
#include "GameProto/net/CSActLogoutRes.h"
#include "GameProto/net/CSPkg.h"
#include "GameProto/net/CSRoleLoginRes.h"

namespace TzGame {

void DataCenterSys::OnServerConnected(ConnectKind) {}

void DataCenterSys::HandleRoleLoginRes(CSMsgResult result, const net::CSPkg* package) {
  const GameTickWatcher stopwatch;
  // Past this check the package isn't null, so its body may be read. A refusal by the server gets
  // through it as a normal answer with a nonzero Ret, and leaves the player data as it was.
  if (QorUtil::CheckHaveError<net::CSRoleLoginRes>(result, package)) return;
  const auto& response = package->Body.Get<net::CSRoleLoginRes>();
  if (response.Result.Ret != 0) return UISys::Mgr().ShowTipMsg(response.Result);

  // Made only when there is none yet, so a login that finds the object fills it again rather than
  // replacing it.
  if (m_curPlayerData == nullptr) m_curPlayerData = std::make_unique<PlayerData>();
  ProcessRoleData(response.RoleData, RoleDataSource::Login);
  // Comes after ProcessRoleData, so that the modules start with the new role's data already handed
  // over.
  InitOnLoginSuccess();
  DLogger::Error("HandleRoleLogin used time: {0}", stopwatch.ElapseTime());
}

void DataCenterSys::InitOnLoginSuccess() {
  FriendMgr::Instance().OnLoginData();
  WelfareDataMgr::Instance().OnLoginData();
  QunYingNetMgr::Instance().SendCardDataReq();
  HeadDataMgr::Instance().OnLoginData();
  ShopDataMgr::Instance().OnLoginData();
  FuncOpenMgr::Instance().ReqFuncOpenData();
  FireworksDataMgr::Instance().OnLoginData();
  YYBActNetMgr::Instance().OnLoginData();
  SnatchTreasureDataMgr::Instance().OnLoginData();
}

// Shutdown puts the status back to StatusInit, after which requests are refused until a new
// connection is made. If the answer is an error, this handler leaves both the data and the
// connection alone.
void DataCenterSys::HandleActLoginOutRes(CSMsgResult result, const net::CSPkg* package) {
  if (QorUtil::CheckHaveError<net::CSActLogoutRes>(result, package)) return;
  CleanClientData();
  GameClient::Instance().Shutdown();
}

}  // namespace TzGame
