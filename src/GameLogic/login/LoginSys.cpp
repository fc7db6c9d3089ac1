/*
 * Turns the channel SDK's callbacks and the login events into the next step of the login. An SDK
 * login is passed on for authentication; success there fetches a page, loads the server directory
 * and starts a timer that reloads it, until the account login leads on to the role. Failure,
 * cancelling and logout stop the timer as well, so its handle is the state these paths share. The
 * rest deals with leaving: the back key first closes a page or a window, and an entered session is
 * logged out before the program quits.
 */
#include "GameLogic/login/LoginSys.h"

#include <algorithm>

#include "Engine/Io/Preferences.h"
#include "Engine/Ui/Button.h"
#include "GameBase/BaseConfigInfo.h"
#include "GameBase/services/DCrashTrace.h"
#include "GameBase/services/DJson.h"
#include "GameBase/services/DPlatform.h"
#include "GameBase/services/DQorLib.h"
#include "GameBase/services/DWebView.h"
#include "GameBase/services/SDKCallback.h"
#include "GameLogic/app/BuildSettings.h"
#include "GameLogic/app/DLogger.h"
#include "GameLogic/app/QorPlatform.h"
#include "GameLogic/app/QorUtil.h"
#include "GameLogic/app/RoutineMgr.h"
#include "GameLogic/battle/flow/BattlePause.h"
#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/events/ICommUI.h"
#include "GameLogic/events/ILoginUI.h"
#include "GameLogic/login/AccountAuthMgr.h"
#include "GameLogic/login/LoginDialog.h"
#include "GameLogic/login/LoginShareData.h"
#include "GameLogic/login/WorldDirMgr.h"
#include "GameLogic/net/GameClient.h"
#include "GameLogic/net/ProtoUtil.h"
#include "GameLogic/role/DataCenterSys.h"
#include "GameLogic/ui/Tip.h"
#include "GameLogic/ui/UISys.h"
#include "GameProto/net/CSActLogoutReq.h"
#include "GameProto/net/CSActLogoutRes.h"
#include "GameProto/texts/LoginTexts.h"

namespace TzGame {
namespace {

constexpr float kRefreshSeconds = 120;
constexpr double kNoticeAfterFailureSeconds = 4;
constexpr std::string_view kPrivacyDealtWithKey = "IsFirstOpenUserPrivacy";
constexpr std::string_view kPrivacyAgreedKey = "SetAgreeUserPrivacy";

// Flushed at once, so that the player's answer does not wait in memory for a later write.
void StoreFlag(std::string_view key, bool isSet) {
  Preferences::SetInt(key, isSet ? 1 : 0);
  Preferences::Flush();
}

Routine LoadNotifyLater() {
  co_await Seconds(kNoticeAfterFailureSeconds);
  LoginSys::Instance().LoadNotify();
}

// Without an answer the game goes on, and the player can ask again.
void HandleLogoutRes(CSMsgResult result, const net::CSPkg* package) {
  if (QorUtil::CheckHaveError<net::CSActLogoutRes>(result, package)) return;
  GameClient::Instance().Shutdown();
  QorPlatform::QuitGame();
}

// Tips and notices lie over the window that the player works in, and pass by themselves.
bool OnlyFloats(const UIWindow& window) {
  // A non-modal top window that is not fixed counts as floating only without a button below its
  // root. One that has a button waits for the player, so the back key may close it.
  return window.GetWindowType() == UIWindowType::WindowTop && window.GetModalType() == ModalType::NoneType &&
         (window.IsFixedUI() || window.rootObject()->GetBelow<Engine::Button>() == nullptr);
}

// A window that was opened first may have come to the front since.
UIWindow* TopWindowOfPlayer() {
  UIWindow* top = nullptr;
  for (const Ref<UIWindow>& window : UISys::Mgr().GetAllWindowList()) {
    if (!window || !window->Visible() || window->IsBattleMainUI() || OnlyFloats(*window)) continue;
    // With equal sorting orders the later window in the list wins, because of the >=.
    if (top == nullptr || window->SortingOrder() >= top->SortingOrder()) top = window.Get();
  }
  return top;
}

}  // namespace

LoginSys::LoginSys() {
  GameEvent::AddListener(ILoginUI::OnAuthSuccess, Bind<&LoginSys::OnAuthSuccess>(this));
  GameEvent::AddListener(ILoginUI::OnAuthFailed, Bind<&LoginSys::OnAuthFailed>(this));
  GameEvent::AddListener(ILoginUI::OnAuthLogout, Bind<&LoginSys::StopCheckSvrTimer>(this));
  GameEvent::AddListener(ILoginUI::OnAccountLoginOK, Bind<&LoginSys::OnActLoginOK>(this));

  SDKCallback::LoginSuccessAction += Bind<&LoginSys::OnSDKLoginSuccess>(this);
  SDKCallback::LoginCancelAction += Bind<&LoginSys::OnSDKLoginCancel>(this);
  SDKCallback::GameLogoutAction += Bind<&LoginSys::OnGameLogout>(this);
  SDKCallback::ExitAction += Bind<&LoginSys::OnExit>(this);
  SDKCallback::BackBtnClickAction += Bind<&LoginSys::BackBtnOnClick>(this);
  SDKCallback::UpgradeAction += [] { DQorLib::DealMessage(SdkMessage::UpdateConfirmed); };
  SDKCallback::UpgradeSucAction += [] { DQorLib::DealMessage(SdkMessage::UpdateFinished); };
}

void LoginSys::OnSDKLoginSuccess(const std::string& msg) {
  const DJsonDataPtr sdkResult = DJson::Deserialize(msg);
  try {
    // The parsed result is null when the message is not valid JSON, and is handed on as it is. A
    // GameError from RequestAuth is logged and reported here, so it does not travel on into the
    // SDK's callback.
    DataCenterSys::Instance().AuthMgr().RequestAuth(sdkResult.get());
  } catch (const GameError& error) {
    // The values are credentials.
    const std::string keys = Format("keys[{0}]", sdkResult ? Join(sdkResult->GetDictKeyList(), ",") : "");
    DLogger::Warning("解析SDKauth失败:{0} {1}", keys, error.what());
    DCrashTrace::ReportException("AuthFailed", Format("{0} {1}", keys, error.what()), error.Stack());
  }
}

void LoginSys::OnSDKLoginCancel(const std::string& msg) {
  Tip(TextDefine::ID_TIPS_PLATFORM_AUTH_FAIL, msg);
  StopCheckSvrTimer();
}

void LoginSys::OnGameLogout() {
  DataCenterSys::Instance().AuthMgr().OnPlatformLogout();
  StopCheckSvrTimer();
}

void LoginSys::OnAuthSuccess() {
  // The privacy page takes the place of the announcement until the player has dealt with it; one
  // of the two is fetched, since the login screen does not show the privacy window over an open
  // notice.
  if (IsFirstOpenUserPrivacy() && CheckNeedUserPrivacy()) {
    LoadUserPrivacy();
  } else {
    LoadNotify();
  }
  // This load asks for a preselected world. The timer's reloads through RefreshSvr pass
  // Preselect::No.
  DataCenterSys::Instance().DirMgr().LoadDir(Preselect::Yes);
  StartCheckSvrTimer();
}

void LoginSys::OnAuthFailed() {
  StopCheckSvrTimer();
  // The routine is global, so it does not depend on a window. On builds without an SDK the login
  // screen opens the account panel on this same event, and it drops the notice if that panel is
  // still open when the delay ends.
  RoutineMgr::Instance().StartGlobalRoutine("OnAuthFailed", LoadNotifyLater());
}

void LoginSys::OnActLoginOK(bool haveRole, uint64_t roleId) {
  StopCheckSvrTimer();
  if (haveRole) {
    LoginShareData::ReqRoleLogin(roleId);
  } else {
    ILoginUI::ShowCreateRoleUI();
  }
}

void LoginSys::StartCheckSvrTimer() {
  // A second authentication would otherwise overwrite the handle of a running loop timer, which
  // could then no longer be stopped from here.
  StopCheckSvrTimer();
  m_refreshSvrTimer =
      GameTimerMgr::Instance().CreateLoopTimer("loginSys", kRefreshSeconds, Bind<&LoginSys::RefreshSvr>(this));
}

// Also reached when no timer was started, for example when the player cancels the SDK login, so it
// must stay harmless to call repeatedly.
void LoginSys::StopCheckSvrTimer() { GameTimerMgr::Instance().DestroyTimer(m_refreshSvrTimer); }

void LoginSys::RefreshSvr() { DataCenterSys::Instance().DirMgr().LoadDir(Preselect::No); }

bool LoginSys::CheckNeedUserPrivacy() const {
  if (DPlatform::IsIosPlatform() || DPlatform::IsPcOrEditorPlatform()) return true;
  if (!DQorLib::IsSDKVersion() || BaseConfigInfo::PlatformName.empty()) return false;
  // Whole names are compared, not parts of them: with the list "aa,bb" the platform "bb" counts
  // once and must ask, while "b" counts zero times.
  return std::ranges::count(Split(BuildSettings::Text("PrivacyChannels"), ','), BaseConfigInfo::PlatformName) > 0;
}

// The stored flag is the reverse of the question: 1 means dealt with, so
// SetFirstOpenUserPrivacy(false) writes 1 and this then returns false.
bool LoginSys::IsFirstOpenUserPrivacy() const { return Preferences::GetInt(kPrivacyDealtWithKey) == 0; }

void LoginSys::SetFirstOpenUserPrivacy(bool isFirstOpen) { StoreFlag(kPrivacyDealtWithKey, !isFirstOpen); }

bool LoginSys::IsAgreeUserPrivacy() const { return Preferences::GetInt(kPrivacyAgreedKey) == 1; }

void LoginSys::SetAgreeUserPrivacy(bool agrees) { StoreFlag(kPrivacyAgreedKey, agrees); }

void LoginSys::BackBtnOnClick() {
  constexpr bool kShowGameExit = true;
  // One press does one thing. The web view goes first because it lies over the windows; a window
  // is closed only if the web view had nothing to go back to, and leaving comes last.
  if (DWebView::GoBack() || CheckCloseCurTopUIWindow()) return;
  if (QorPlatform::IsSDKVersion()) {
    DQorLib::ExitGame();
  } else {
    OnExit(kShowGameExit);
  }
}

bool LoginSys::CheckCloseCurTopUIWindow() {
  UIWindow* top = QorPlatform::IsPcOrEditorPlatform() ? TopWindowOfPlayer() : nullptr;
  // A fixed window on top ends the attempt instead of being skipped, so nothing beneath it is
  // closed. The login screen is such a window.
  if (top == nullptr || top->IsFixedUI()) return false;
  top->Close();
  return true;
}

void LoginSys::OnExit(bool showGameExit) {
  if (!showGameExit) return DoQuit();
  ShowLoginDialog({.content = Tr(TextDefine::ID_LABEL_LOGIN_EXIT_GAME), .onConfirm = Bind<&LoginSys::DoQuit>(this)});
  // The dialog has just been opened, so it is looked up as the top window. The pause is given its
  // scope, which ties the pause to the question.
  UIWindow* question = TopWindowOfPlayer();
  if (question && BattleSys::Instance().IsInBattle()) BattlePause::Instance().PauseFor(question->Scope());
}

void LoginSys::DoQuit() {
  ICommUI::OnProgramLeaves();
  GameClient& client = GameClient::Instance();
  if (!client.IsEntered()) return QorPlatform::QuitGame();
  // The program does not quit here: HandleLogoutRes shuts the connection and quits once the server
  // has accepted the logout.
  client.SendCSMsg(ProtoUtil::BuildCSMsg(net::CSActLogoutReq{}), net::CSActLogoutRes::kCmd, Bind<&HandleLogoutRes>());
}

}  // namespace TzGame
