/*
 * Sends what the settings windows collect. Feedback goes by HTTP to an address from the platform's
 * configuration, the rest as messages to the game server. No state is kept between requests, and
 * the texts are sent as given, so their length and content have to be checked by the windows.
 */
#include "GameLogic/mainui/settings/SettingNetMgr.h"

#include "GameBase/services/DQorLib.h"
#include "GameLogic/app/DLogger.h"
#include "GameLogic/events/ICommUI.h"
#include "GameLogic/login/PlatformConfigMgr.h"
#include "GameLogic/login/WorldDirMgr.h"
#include "GameLogic/net/Ask.h"
#include "GameLogic/net/HttpRequestUrl.h"
#include "GameLogic/net/QorHttpRequestUtil.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/role/DataCenterSys.h"
#include "GameLogic/ui/Tip.h"
#include "GameProto/net/CSGetChannelGiftReq.h"
#include "GameProto/net/CSGetChannelGiftRes.h"
#include "GameProto/net/CSHideInfoReq.h"
#include "GameProto/net/CSSetPersonalSignReq.h"
#include "GameProto/net/CSSetPersonalSignRes.h"
#include "GameProto/texts/MainUiTexts.h"

namespace TzGame {
namespace {

// A free function that holds nothing of the feedback window, so the answer may come after that
// window has closed.
void HandleSendReflection(CSMsgResult result, const std::string&) {
  if (result != CSMsgResult::NoError) return Tip(TextDefine::ID_LABEL_SETTING_FEEDBACK_FAIL, result);
  Tip(TextDefine::ID_LABEL_SETTING_FEEDBACK_SUCCESS);
}

}  // namespace

void SettingNetMgr::SendReflectionReq(const std::string& content) {
  const OptionalText& address = PlatformConfigMgr::Instance().FeedBackUrl();
  // The address comes from configuration and may be missing; then the feedback is not sent, and
  // only the log tells of it.
  if (IsNullOrEmpty(address)) return DLogger::Error("FeedBack url is null");
  // The role's name and id go into the request below, so without a role nothing is sent.
  if (!CurrentRole()) return;

  DataCenterSys& centre = DataCenterSys::Instance();
  HttpRequestUrl url(*address);
  url.AddParam("Uin", ToText(centre.GetUserLoginId()));
  url.AddParam("RoleName", CurrentRole()->roleName());
  url.AddParam("ChannelName", DQorLib::GetChannelName());
  url.AddParam("Content", content);
  url.AddParam("worldid", ToText(centre.DirMgr().LoginWorldId()));
  url.AddParam("roleid", ToText(CurrentRole()->roleid()));
  QorHttpRequestUtil::RequestHttpStringResult(url.UrlFullPath(), HandleSendReflection);
}

void SettingNetMgr::ExchangeGiftReq(const std::string& code) {
  constexpr bool kShowsExp = false;
  // Takes the rewards from the server's answer, so the client needs no knowledge of what a code is
  // worth.
  const auto showRewards = [](const auto& answer) { ICommUI::ShowGetRewardUI(answer.BootyAwardList, kShowsExp); };
  Ask(net::CSGetChannelGiftReq{code}, showRewards, {.lostTip = TextDefine::ID_EXCHANGE_GIFT_ERROR});
}

void SettingNetMgr::SetPersonalSignReq(const std::string& sign) {
  // The empty handler means that success does nothing here; PersonSettingUI redraws the sign on
  // OnMainPlayerSignDataChange.
  Ask(net::CSSetPersonalSignReq{sign}, {}, {.lostTip = TextDefine::ID_EXCHANGE_GIFT_ERROR});
}

// Told rather than asked: no answer is handled and no tip is given.
void SettingNetMgr::HideInfoReq(bool isHide) { Tell(net::CSHideInfoReq{isHide}); }

}  // namespace TzGame
