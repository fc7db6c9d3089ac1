// The data centre's half of the login: from a chosen world to a role in the main interface, and back at logout.
#include "BattleCore/kernel/battle/BattleCoreMgr.h"
#include "Engine/Frame/Log.h"
#include "GameBase/services/DCrashTrace.h"
#include "GameBase/services/DQorLib.h"
#include "GameBase/services/DWebView.h"
#include "GameLogic/app/DLogger.h"
#include "GameLogic/app/DataCenterModule.h"
#include "GameLogic/app/GameApp.h"
#include "GameLogic/app/GameTimerTick.h"
#include "GameLogic/app/QorPlatform.h"
#include "GameLogic/events/ICommUI.h"
#include "GameLogic/events/ILoginUI.h"
#include "GameLogic/login/AccountAuthMgr.h"
#include "GameLogic/login/AccountData.h"
#include "GameLogic/login/AuthAccountObject.h"
#include "GameLogic/login/LoginDialog.h"
#include "GameLogic/login/LoginSaveData.h"
#include "GameLogic/login/LoginShareData.h"
#include "GameLogic/login/PlatformConfigMgr.h"
#include "GameLogic/login/WorldDirMgr.h"
#include "GameLogic/mainui/home/GuideSys.h"
#include "GameLogic/net/Ask.h"
#include "GameLogic/net/ClientConnectWatcher.h"
#include "GameLogic/net/GameClient.h"
#include "GameLogic/role/DataCenterSys.h"
#include "GameLogic/role/PlayerData.h"
#include "GameLogic/ui/Tip.h"
#include "GameLogic/welfare/centre/WelfareDataMgr.h"
#include "GameProto/net/CSActLoginReq.h"
#include "GameProto/net/CSActLoginRes.h"
#include "GameProto/net/CSActLogoutRes.h"
#include "GameProto/net/CSRoleLoginRes.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/LoginTexts.h"

namespace TzGame {
namespace {

// Every other reason of a logout is a kick-out.
constexpr int kOrdinaryLogout = 6;

LoginSaveData& SavedLogin() { return ClientSaveData::Instance().GetSaveData<LoginSaveData>(); }

// The login key is left out: it stays in the auth account, from which OnServerConnected reads it
// again for each connection.
AccountData AccountDataOf(const AuthAccountObject& account) {
  return {.m_uin = account.uin,
          .m_authtime = account.authtime,
          .m_channelname = account.channelname,
          .m_channeltype = account.channeltype,
          .m_isbind = account.isbind};
}

// Runs for a role's first load; a reload returns from HandleRoleLoginRes before it. A missing
// payment address is passed on as an empty text.
void IntroduceToHost(const PlayerData& role) {
  DQorLib::DealMessage(SdkMessage::RoleName, role.roleName());
  DQorLib::DealMessage(SdkMessage::RoleId, ToText(role.roleid()));
  DQorLib::DealMessage(SdkMessage::PaymentUrl, PlatformConfigMgr::Instance().VaviRiRoUrl().value_or(""));
  DQorLib::DealMessage(SdkMessage::RoleCreateTime, ToText(role.CreateTime()));
  DCrashTrace::SetUserID(ToText(role.roleid()));
}

// A newer server may know more reasons than the table.
std::string KickOutText(const net::CSActLogoutRes& logout) {
  // Reasons count from the BEG text, which is itself the general message. If BEG were 100 and END
  // 120, reasons 1 to 20 would map to texts 101 to 120, while 0 or 21 would fall back to the
  // server's own words, or to text 100 when there are none.
  constexpr int kLastReason = TextDefine::ID_ERR_KICKOUT_CODE_END.value - TextDefine::ID_ERR_KICKOUT_CODE_BEG.value;
  const bool hasText = logout.GameReason > 0 && logout.GameReason <= kLastReason;
  if (hasText) return Tr(TextDefine::ID_ERR_KICKOUT_CODE_BEG.value + static_cast<int>(logout.GameReason));
  return logout.GameReasonStr.empty() ? Tr(TextDefine::ID_ERR_KICKOUT_CODE_BEG) : logout.GameReasonStr;
}

}  // namespace

// Checks the world, the account and the right to enter before anything is changed or saved. The
// connection is merely started here; the login goes on in OnServerConnected.
void DataCenterSys::StartLoginGame() {
  const WorldInfo* world = DirMgr().SelectedWorld();
  if (world == nullptr) return DLogger::Error("invalid server to login");
  if (!AuthMgr().IsAuthSuccess()) return DLogger::Fatal("account has not author");
  if (std::string refusal; !world->CanEnter(refusal)) return Tip(refusal);

  // Saved before connecting, so the choice is remembered even if the connection fails.
  SavedLogin().m_lastLoginSvrId = world->world_id;
  SavedLogin().Save();
  GameClient& client = GameClient::Instance();
  client.SetEncryptKey(PlatformConfigMgr::Instance().EncryptKey());
  ClientConnectWatcher::CheckClientVersion();
  if (client.IsEntered()) return DLogger::Error("client is logined");

  // Must be set before Connect, since OnServerConnected puts this id into the login request, also
  // when it reconnects.
  DirMgr().SetLoginWorldId(world->world_id);
  client.Connect(world->host, world->port, ConnectKind::First);
}

// Logs the account in on every new connection, first or repeated; the kind merely sets the
// Reconnect flag. After a logout there is no account, and nothing is sent.
void DataCenterSys::OnServerConnected(ConnectKind kind) {
  const AuthAccountObject* account = AuthMgr().CurrAuthAccount();
  if (account == nullptr) return;
  const net::CSActLoginReq request = {.Uin = account->uin,
                                      .SvrID = DirMgr().LoginWorldId(),
                                      .AuthTime = static_cast<int32_t>(account->authtime),
                                      .ChannelName = account->channelname,
                                      .LoginKey = account->loginkey,
                                      .Reconnect = kind == ConnectKind::Reconnect,
                                      .NetworkType = static_cast<uint8_t>(GameClient::GetNetworkType()),
                                      .BattleVersion = BattleCore::BattleCoreMgr::GetBattleVersion()};
  // An answer that still came would be ignored, and nothing after it could be deciphered without its key.
  const auto onLost = [this, number = ++m_accountLogins] {
    // Each request keeps the counter's value from when it was sent. If request 1 is lost after
    // request 2 went out, 1 no longer equals 2 and the newer login is left alone. The status check
    // likewise spares a client that is no longer waiting for its login.
    GameClient& client = GameClient::Instance();
    if (number == m_accountLogins && client.Status() == GameClientStatus::StatusLogin) client.Shutdown();
  };
  Ask(request, Bind<&DataCenterSys::HandleActLoginRes>(this), {.onLost = onLost});
}

// Decides how the login goes on. A reconnect that the server accepts keeps the role in memory; a
// role held without that is requested again; with no role held, the login interface learns whether
// the account has one.
void DataCenterSys::HandleActLoginRes(const net::CSActLoginRes& response) {
  const AuthAccountObject* account = AuthMgr().CurrAuthAccount();
  if (account == nullptr) return;

  GameClient& client = GameClient::Instance();
  // Leaving StatusLogin also disarms onLost, which shuts the client down in that status alone.
  client.SetStatus(GameClientStatus::StatusEnter);
  client.SetWatchReconnect(true);
  DirMgr().ReportLoginWorld();
  CurrAccount() = AccountDataOf(*account);
  client.SetSimpleEncKey(response.SimpleEncKey);

  // A line that was cut before the role's data arrived leaves nothing to keep: that login starts over.
  const bool holdsRole = m_curPlayerData != nullptr;
  if (response.Reconnect != 0 && holdsRole) {
    Tip(TextDefine::ID_ERR_RECONNECT_SUCC);
    InitOnLoginSuccess();  // an answer that would have changed it may be lost
    return ILoginUI::OnReconnected();
  }
  if (response.QuickLogin == 1) return;
  // The server did not resume the session, so the role held here may be out of date. Its data is
  // asked for again and arrives in HandleRoleLoginRes as a reload.
  if (holdsRole) return LoginShareData::ReqRoleLogin(response.UinInfo.RoleID);
  m_svrOpenTime = response.SvrOpenTime;
  ILoginUI::OnAccountLoginOK(response.IsHaveRole == 1, response.UinInfo.RoleID);
}

// Serves both a first load and a reload, told apart by whether a role is already held. A reload
// ends with OnReconnected and skips the loading window and the steps behind it.
void DataCenterSys::HandleRoleLoginRes(const net::CSRoleLoginRes& response) {
  const GameTickWatcher stopwatch;
  if (!Accepted(response.Result)) return;

  const bool isReload = m_curPlayerData != nullptr;
  // A reload fills the existing object, so pointers to the player data stay valid.
  if (!isReload) m_curPlayerData = std::make_unique<PlayerData>();
  ProcessRoleData(response.RoleData, RoleDataSource::Login);
  SavedLogin().m_lastLoginTime = static_cast<int>(response.LastLogoutTime);
  SavedLogin().Save();
  // Comes after ProcessRoleData, so that the modules find the new role data when they are called.
  InitOnLoginSuccess();
  DLogger::Info("HandleRoleLogin used time: {0}", stopwatch.ElapseTime());
  if (isReload) return ILoginUI::OnReconnected();

  IntroduceToHost(*m_curPlayerData);
  // Copied into the callback, so that it does not depend on the response living until loading
  // ends.
  const std::string pageUrl = response.RoleData.HaveH5GameData ? response.RoleData.H5GameData.Url : "";
  ICommUI::ShowLoadingUI({m_curPlayerData.get(), [this, pageUrl] { OnRoleLoaded(pageUrl); }});
}

// Runs after a role login and also after a reconnect that kept the role, so OnLoginData of a
// module must bear being called repeatedly for one role.
void DataCenterSys::InitOnLoginSuccess() {
  GameApp::Instance().RoleLogin();
  for (IDataCenterModule* module : m_listModule) Engine::Guarded([module] { module->OnLoginData(); });
}

void DataCenterSys::OnRoleLoaded(const std::string& pageUrl) {
  ILoginUI::CloseCreateRoleUI();
  ILoginUI::CloseMainLogin();
  // The page is shown just to players who have not passed the guide; for others, or without an
  // address, the login completes at once.
  if (pageUrl.empty() || GuideSys::Instance().HavePassGuide()) return OnLoginComplete();
  DWebView::OpenH5GameWebView(pageUrl, [this](const std::string&) {
    DWebView::CloseWebView();
    // The role may be gone by the time the page calls back, and then there is no login to
    // complete.
    if (m_curPlayerData != nullptr) OnLoginComplete();
  });
}

void DataCenterSys::OnLoginComplete() {
  // Sets the flag and reads its old value in one step, so while it is set a further call cannot
  // open the main interface or the guide again.
  if (std::exchange(m_isActLoginOver, true)) return;
  const bool hasPassedGuide = GuideSys::Instance().HavePassGuide();
  // Also taken back, since the role before may have logged out in the guide.
  WelfareDataMgr::Instance().ForceHideFirstTime = !hasPassedGuide;
  if (hasPassedGuide) {
    ICommUI::ShowGameMainUI();
    ICommUI::OnLoadFinish();
  } else {
    GuideSys::Instance().GotoGuideChapter();
  }
}

// The session is cleared first, whatever the reason, so the notice of a kick-out appears after the
// return to the login screen. Confirming it quits the game.
void DataCenterSys::HandleActLoginOutRes(const net::CSActLogoutRes& logout) {
  AuthMgr().OnLogoutSuccess();
  if (logout.GameReason == kOrdinaryLogout) return;
  ShowLoginDialog({.content = KickOutText(logout), .onConfirm = Bind<&QorPlatform::QuitGame>()});
}

}  // namespace TzGame
