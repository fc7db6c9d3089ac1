/*
 * Sends sign-in requests over HTTP, keeps the latest reply as the account state and tells the
 * login interface and the host SDK how it went. Both forms of RequestAuth build an address and
 * meet in Send, whose callback runs HandleQorHttpAuthRes; there a failed request, a refusal and a
 * success part ways. Logging out takes two steps: OnPlatformLogout tells the server and starts a
 * timer, and OnLogoutSuccess, reached by that timer or by the server's reply, clears the session.
 */
#include "GameLogic/login/AccountAuthMgr.h"

#include "GameBase/json/DJsonData.h"
#include "GameBase/services/DPlatform.h"
#include "GameBase/services/DQorLib.h"
#include "GameLogic/app/DLogger.h"
#include "GameLogic/app/GameRuntime.h"
#include "GameLogic/app/QorUtil.h"
#include "GameLogic/events/ICommUI.h"
#include "GameLogic/events/ILoginUI.h"
#include "GameLogic/login/AccountData.h"
#include "GameLogic/login/PlatformConfigMgr.h"
#include "GameLogic/net/Ask.h"
#include "GameLogic/net/GameClient.h"
#include "GameLogic/net/HttpRequestUrl.h"
#include "GameLogic/net/QorHttpRequestUtil.h"
#include "GameLogic/role/DataCenterSys.h"
#include "GameLogic/ui/Tip.h"
#include "GameLogic/ui/waiting/WaitIds.h"
#include "GameProto/net/CSActLogoutReq.h"
#include "GameProto/texts/LoginTexts.h"

namespace TzGame {
namespace {

constexpr float kAutoLogoutSeconds = 0.5f;

// Codes of the service, counted on from 6: kAlreadyBound is 7, kGuestNotFound 8 and kTokenExpired
// 9. Inserting one in the middle would shift those after it.
enum AuthRefusal { kForbidden = 6, kAlreadyBound, kGuestNotFound, kTokenExpired };

std::string AuthUrl() { return PlatformConfigMgr::Instance().AuthUrl().value_or(""); }

std::string RefusalText(int ret) {
  switch (ret) {
    case kForbidden: return Tr(TextDefine::ID_ERR_ACC_FORBIDDEN);
    case kAlreadyBound: return Tr(TextDefine::ID_ERR_ACC_BIND_FAILED_ALREADYHAVE);
    case kGuestNotFound: return Tr(TextDefine::ID_ERR_ACC_GUEST_NOT_FOUND);
    case kTokenExpired: return Tr(TextDefine::ID_ERR_ACC_WX_TOKEN_EXPIRE);
    default: return Tr(TextDefine::ID_ERR_ACC_NOT_DEFINE, ret);
  }
}

void AnnounceFailure(CSMsgResult result) {
  ILoginUI::OnAuthResult(result, nullptr);
  ILoginUI::OnAuthFailed();
  DQorLib::DealMessage(SdkMessage::AuthFailed);
}

void ReportFailedRequest(CSMsgResult result) {
  DLogger::Error("auth request failed, Url:{0}, error: {1}", AuthUrl(), result);
  AnnounceFailure(result);
  const std::string text = Tr(TextDefine::ID_TIPS_AUTH_ERROR);
  Tip(Format("{0}[{1}]", text, result));
}

// A null account means that the reply could not be parsed; the tip then shows the log line itself,
// ending in Ret:-2. The client's own codes, such as -3 for missing login fields, reach the default
// case of RefusalText, which shows them by number.
void ReportRefusal(const AuthAccountObject* account) {
  const std::string line =
      Format("auth login failed, Ret:{0}", account ? account->ret : AuthAccountObject::kUnreadable);
  Tip(account ? RefusalText(account->ret) : line);
  DLogger::Error("{0}", line);
  AnnounceFailure(CSMsgResult::InternalError);
}

}  // namespace

// The service expects the password in the query, so a release names it by an HTTPS address.
void AccountAuthMgr::RequestAuth(const std::string& user, const std::string& pwd, const Delegate<void()>& onRight) {
  HttpRequestUrl url(AuthUrl());
  url.AddParam("uuid", user);
  url.AddParam("passwd", pwd);
  url.AddParam("qorgame_uuid", GuidMgr::Instance().QorGameUUID);
  Send(url, onRight);
}

void AccountAuthMgr::RequestAuth(const DJsonData* sdkResult) {
  const std::vector<std::string> keys = sdkResult ? sdkResult->GetDictKeyList() : std::vector<std::string>();
  if (keys.empty()) throw GameError("the login result is no object with keys");

  HttpRequestUrl url(AuthUrl());
  for (const std::string& key : keys) {
    const OptionalText value = sdkResult->GetStringDataByKey(key);
    if (!value) throw GameError(Format("{0} is no text", key));
    url.AddParam(key, *value);
  }
  url.AddParam("device_id", DQorLib::GetDeviceID());
  url.AddParam("channel_type", DQorLib::GetChannelName());
  url.AddParam("statistics_name", DQorLib::GetStatisticsName());
  url.AddParam("qorgame_uuid", GuidMgr::Instance().QorGameUUID);
  if (DPlatform::IsAndroidPlatform()) url.AddParam("device_id_type", "imei");
  if (DPlatform::IsIosPlatform()) url.AddParam("device_id_type", "idfa");
  Send(url, nullptr);
}

void AccountAuthMgr::Send(const HttpRequestUrl& url, const Delegate<void()>& onRight) {
  ICommUI::ShowWaitUI(WaitIds::kAccountLogin);
  QorHttpRequestUtil::RequestHttpJsonResult(
      url.UrlFullPath(), [this, onRight](CSMsgResult result, const std::string& text, const DJsonData* json) {
        HandleQorHttpAuthRes(result, text, json, onRight);
      });
}

void AccountAuthMgr::HandleQorHttpAuthRes(CSMsgResult result, const std::string& text, const DJsonData* json,
                                          const Delegate<void()>& onRight) {
  // Ended before any return below, so that no outcome leaves the wait window from Send open.
  ICommUI::FinWaitUI(WaitIds::kAccountLogin);
  if (!QorUtil::CheckValidClient()) return;
  if (result != CSMsgResult::NoError) return ReportFailedRequest(result);

  // Replaces the earlier account even when the reply is a refusal, so IsAuthSuccess then turns
  // false. A failed request has already returned above and leaves the earlier account in place.
  m_currObj = AuthAccountObject::Parse(text, json);
  if (!IsAuthSuccess()) return ReportRefusal(CurrAuthAccount());
  // Runs before the success events, so the login panel has stored name and password by the time
  // listeners hear of the success.
  onRight();
  ILoginUI::OnAuthResult(result, CurrAuthAccount());
  ILoginUI::OnAuthSuccess();
  DQorLib::DealMessage(SdkMessage::AuthSucceeded, text);
}

void AccountAuthMgr::OnPlatformLogout() {
  if (!IsAuthSuccess() || GameRuntime::IsSkillEditor()) return;
  GameClient& client = GameClient::Instance();
  // Without an entered session the server is told nothing, and the timer is left to complete the
  // logout.
  if (client.IsEntered()) Tell(net::CSActLogoutReq{});

  // The timer of a first call must not log out whoever signs in next.
  GameTimerMgr& timers = GameTimerMgr::Instance();
  timers.DestroyTimer(m_autoTimer);
  m_autoTimer = timers.CreateUnscaleOnceTimer("Auth auto logout", kAutoLogoutSeconds,
                                              Bind<&AccountAuthMgr::OnLogoutSuccess>(this));
}

// The login screen opens before the connection is shut: it sees an entered session, and does not sign in by itself.
void AccountAuthMgr::OnLogoutSuccess() {
  // When the server's reply comes first, the timer is still running and would otherwise repeat
  // this logout moments later.
  GameTimerMgr::Instance().DestroyTimer(m_autoTimer);
  DataCenterSys::Instance().CleanClientData();
  GameClient::Instance().SetWatchReconnect(false);  // what windows have asked as they closed belongs to this session
  DataCenterSys::Instance().CurrAccount().Reset();
  // From here CurrAuthAccount is null, so OnServerConnected and HandleActLoginRes drop whatever
  // still reaches them.
  m_currObj.reset();
  GameClient::Instance().Shutdown();
  ILoginUI::OnAuthLogout();
}

}  // namespace TzGame
