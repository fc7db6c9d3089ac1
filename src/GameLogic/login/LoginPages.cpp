// What the login flow fetches to show: the announcement, the privacy page and the reason why a world is stopped.
#include "GameBase/BaseConfigInfo.h"
#include "GameBase/services/DQorLib.h"
#include "GameLogic/app/DLogger.h"
#include "GameLogic/events/ILoginUI.h"
#include "GameLogic/login/LoginSys.h"
#include "GameLogic/login/PlatformConfigMgr.h"
#include "GameLogic/login/ServiceReply.h"
#include "GameLogic/net/HttpRequestUrl.h"
#include "GameLogic/net/QorHttpRequestUtil.h"
#include "GameLogic/ui/Tip.h"
#include "GameProto/texts/LoginTexts.h"

namespace TzGame {
namespace {

using ServiceReply::TextOrEmpty;

// Both pages arrive as web addresses, so NoticeBody lays a web view over the window instead of
// filling its text field.
constexpr bool kIsTextTip = false;

// The login goes on without its pages, so the player is told nothing.
bool HasDocument(CSMsgResult result, const std::string& response, const DJsonData* json) {
  // A failed request ends here without a log line. The error below is for an answer that arrived
  // but could not be parsed.
  if (result != CSMsgResult::NoError) return false;
  if (json == nullptr) DLogger::Error("parse json failed: {0}", response);
  return json != nullptr;
}

// Shows the first entry of "list" and ignores the rest. The outcome reaches the login screen as an
// ILoginUI event, and the screen may still drop it, for example while the account panel is open.
void LoadNotifyRes(CSMsgResult result, const std::string& response, const DJsonData* json) {
  if (!HasDocument(result, response, json)) return;
  const DJsonDataPtr list = ServiceReply::NodeOrNull(*json, "list");
  if (list == nullptr) return DLogger::Error("no list");
  const DJsonDataPtr first = ServiceReply::ObjectAt(*list, 0);
  if (first == nullptr) return DLogger::Error("公告数组为空");
  ILoginUI::ShowNotifyUI(TextOrEmpty(*first, "title"), TextOrEmpty(*first, "url"), kIsTextTip);
}

// The address is checked before the event is raised, because the privacy window would otherwise
// open on an empty page.
void LoadUserAgreementRes(CSMsgResult result, const std::string& response, const DJsonData* json) {
  if (!HasDocument(result, response, json)) return;
  const std::string url = TextOrEmpty(*json, "content_url");
  if (url.empty()) return DLogger::Error("url is null ");
  ILoginUI::ShowUserPrivacyUI(TextOrEmpty(*json, "title"), url, kIsTextTip);
}

// The request's result is ignored on purpose of the tip: whether the request failed, the document
// is null or the reason is empty, the player still gets the standard text. A reason that did
// arrive is shown as it is.
void HandleServerStopReason(CSMsgResult, const std::string&, const DJsonData* json) {
  const std::string reason = json ? TextOrEmpty(*json, "stop_reason") : "";
  if (reason.empty()) return Tip(TextDefine::ID_TEXT_SELECT_SERVER_DOWN);
  Tip(reason);
}

}  // namespace

void LoginSys::LoadNotify() {
  HttpRequestUrl url(PlatformConfigMgr::Instance().NoticeUrl().value_or(""));
  url.AddParam("cid", DQorLib::GetChannelName());
  url.AddParam("ver", BaseConfigInfo::Version());
  QorHttpRequestUtil::RequestHttpJsonResult(url.UrlFullPath(), Bind<&LoadNotifyRes>());
}

void LoginSys::LoadUserPrivacy() {
  const std::string url = PlatformConfigMgr::Instance().UserPrivacyPath().value_or("");
  QorHttpRequestUtil::RequestHttpJsonResult(url, Bind<&LoadUserAgreementRes>());
}

void LoginSys::RequestServerStopReason(int worldId) {
  // StopReasonPath is optional in the platform entry, so a platform without one yields empty text
  // here rather than an access to a missing value.
  HttpRequestUrl url(PlatformConfigMgr::Instance().StopReasonPath().value_or(""));
  url.AddParam("worldid", ToText(worldId));
  QorHttpRequestUtil::RequestHttpJsonResult(url.UrlFullPath(), Bind<&HandleServerStopReason>());
}

}  // namespace TzGame
