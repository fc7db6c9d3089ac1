/*
 * Runs a rewarded advert from the check that one may be watched to the reward the server grants.
 * Server pushes fill m_state with watch counts and configurations; ShowAd checks them, records the
 * start and hands the host a text to play. The host answers through OnSuccess, OnTurnOff or
 * OnError, which each end the wait screen that ShowAd opened. Depending on area and platform,
 * OnSuccess asks the server for the reward or just waits for its push. The reward ends up in the
 * handler set by Init, so Init has to run before an advert starts.
 */
#include "GameLogic/shop/ads/AdDataMgr.h"

#include "GameBase/BaseConfigInfo.h"
#include "GameBase/services/DCrashTrace.h"
#include "GameBase/services/DQorAdLib.h"
#include "GameBase/services/DQorLib.h"
#include "GameLogic/app/DLogger.h"
#include "GameLogic/app/QorPlatform.h"
#include "GameLogic/app/ReportMilestone.h"
#include "GameLogic/app/TimeUtil.h"
#include "GameLogic/common/activity/ActivityDataMgr.h"
#include "GameLogic/events/IADLogic.h"
#include "GameLogic/events/ICommUI.h"
#include "GameLogic/net/Ask.h"
#include "GameLogic/ui/Tip.h"
#include "GameLogic/ui/waiting/WaitIds.h"
#include "GameProto/net/AdvertMessages.h"
#include "GameProto/texts/ShopTexts.h"
#include "QorProtoBase/GameError.h"
#include "QorProtoBase/Json.h"

namespace TzGame {
namespace {

using ResDef::AdType;

// Holds no state and passes the host's callbacks on to the singleton, where the results are
// handled.
struct HostAdvertCallbacks final : ADCallbackInterface {
  void OnError(int errCode, const std::string& error) override { AdDataMgr::Instance().OnError(errCode, error); }
  void OnSuccess(const std::string& param) override { AdDataMgr::Instance().OnSuccess(param); }
  void OnTurnOff(const std::string& param) override { AdDataMgr::Instance().OnTurnOff(param); }
};

// The host gets this as a JSON text, and gives it back when the film has ended.
struct AdvertTicket {
  AdType type;
  int param1 = 0;
  int param2 = 0;
};

// How many of the two parameters a type uses. TicketText and RequestFor both go by this, so a new
// type with parameters has to be listed here, or they are dropped from ticket and request alike.
int ParamCountOf(AdType type) {
  switch (type) {
    case AdType::AD_TYPE_DEATH:
    case AdType::AD_TYPE_SAODANG:
    case AdType::AD_TYPE_LEVEL_UP_SKILL:
    case AdType::AD_TYPE_OPEN_BOX_SKILL: return 2;
    case AdType::AD_TYPE_ACTIVITY:
    case AdType::AD_TYPE_BOX: return 1;
    default: return 0;
  }
}

std::string TicketText(const AdvertTicket& ticket) {
  JsonValue json;
  json.Set("Extra", std::to_string(static_cast<int>(ticket.type)));
  // An AD_TYPE_BOX ticket with param1 12 holds Extra and Param1 = 12, but no Param2.
  if (ParamCountOf(ticket.type) >= 1) json.Set("Param1", ticket.param1);
  if (ParamCountOf(ticket.type) >= 2) json.Set("Param2", ticket.param2);
  return json.Dump();
}

// Tells the player or the log when the message holds none.
std::optional<AdvertTicket> TicketIn(const std::string& message) {
  const std::optional<JsonValue> json = JsonValue::Parse(message);
  if (!json) {
    DLogger::Error("parse json failed: {0}", message);
    Tip(TextDefine::ID_CHARGE_PARSE_CREATE_ORDER_JSON_ERROR);
    return std::nullopt;
  }
  if (!json->Has("ret")) {
    DLogger::Error("parse json failed no ret key {0}", message);
    return std::nullopt;
  }

  // The ticket is a JSON text inside the JSON message, so it is parsed in a second step.
  const std::string& text = (*json)["msg"].AsString();
  const std::optional<JsonValue> ticket = JsonValue::Parse(text);
  // An empty msg, or a ticket without Extra, is shown to the player as a film that failed. Text
  // that is no JSON, or an Extra that is no number, only reaches the log below.
  if (text.empty() || (ticket && (*ticket)["Extra"].Text().empty())) {
    Tip(TextDefine::ID_LABEL_PLAY_VIDEO_AD_FAILED, "");
    return std::nullopt;
  }
  const std::optional<int> type = ticket ? ParseNumber<int>((*ticket)["Extra"].Text()) : std::nullopt;
  if (!type) {
    DLogger::Warning("parse json failed no ret key:{0} {1}", message, "no advert type");
    return std::nullopt;
  }
  return AdvertTicket{static_cast<AdType>(*type), (*ticket)["Param1"].AsInt(), (*ticket)["Param2"].AsInt()};
}

// There the advert's provider tells the server, which pushes the reward.
bool IsHomeArea() { return BaseConfigInfo::LocalAreaType == LocalAreaType::CN; }

// A desktop asks in each area, as no film is played there. Elsewhere the client asks only outside
// CN and INDO.
bool DoesClientAskForReward() {
  return QorPlatform::IsPcOrEditorPlatform() || (!IsHomeArea() && BaseConfigInfo::LocalAreaType != LocalAreaType::INDO);
}

}  // namespace

void AdDataMgr::Init() {
  OnPush<net::CSNotifyAdData>([this](const net::CSNotifyAdData& data) {
    // The push replaces the whole list, so types missing from it lose their count and pointers
    // from GetAdData end here. Configurations are merged instead: a type missing from a later push
    // keeps its entry.
    m_state.watched.clear();
    for (const auto& entry : data.AdTypeDataList) m_state.watched[static_cast<AdType>(entry.AdType)] = entry;
    IADLogic::OnADDataChange();
  });
  OnPush<net::CSNotifyAdConfig>([this](const net::CSNotifyAdConfig& config) {
    for (const auto& entry : config.AdTypeConfigList) m_state.configs[static_cast<AdType>(entry.AdType)] = entry;
    IADLogic::AdCfgChg();
  });
  // The one handler of a reward, whether it comes as an answer or unasked.
  OnPush<net::CSWatchAdRewardRes>([this](const net::CSWatchAdRewardRes& reward) {
    if (!Accepted(reward.Result)) return IADLogic::TurnOffAdNotify(m_lastStartedType);
    ShowReward(reward);
  });
  DQorAdLib::Init(std::make_shared<HostAdvertCallbacks>());
}

const net::CSAdTypeDataEntry* AdDataMgr::GetAdData(AdType type) const {
  return m_state.watched.contains(type) ? &m_state.watched.at(type) : nullptr;
}

const net::CSAdConfigEntry* AdDataMgr::GetAdConfigDataEntry(AdType type) const {
  return m_state.configs.contains(type) ? &m_state.configs.at(type) : nullptr;
}

bool AdDataMgr::CanShowAd(AdType type) const {
  const net::CSAdConfigEntry* config = GetAdConfigDataEntry(type);
  // A true result also means that the configuration entry exists; GetADRemainCnt and ShowAd rely
  // on that when they dereference it.
  return ActivityDataMgr::Instance().IsActivtyOpen(ResDef::ActivityType::ACTIVITY_TYPE_WATCH_AD) && config != nullptr &&
         config->IsClose == 0 && (QorPlatform::IsPcOrEditorPlatform() || DQorAdLib::HaveAdLib());
}

int AdDataMgr::GetADRemainCnt(AdType type) const {
  if (!CanShowAd(type)) return 0;
  const net::CSAdTypeDataEntry* watched = GetAdData(type);
  // With a daily maximum of 5 and 2 watched this gives 3; without a watch entry it gives the full
  // 5.
  return GetAdConfigDataEntry(type)->DailyMaxWatchNum - (watched != nullptr ? watched->DailyWatchNum : 0);
}

bool AdDataMgr::CheckRedPoint(AdType type) const {
  return type >= AdType::AD_TYPE_STMA && type <= AdType::AD_TYPE_BOX && GetADRemainCnt(type) > 0;
}

std::string AdDataMgr::GetADParam(const net::CSAdConfigEntry& config) {
  const int package = DQorLib::GetPackageID();
  // The package id picks the entry, and an id out of range falls back to the first: with 3
  // entries, 5 and -1 both give entry 0. The list must not be empty.
  return config.ShowAdParam[package >= 0 && package < std::ssize(config.ShowAdParam) ? package : 0];
}

template <class Request>
Request AdDataMgr::RequestFor(AdType type, int param1, int param2) {
  Request request = {.AdType = static_cast<int32_t>(type), .Param = {param1, param2}};
  // Cuts the pair down to what the type uses, so a box advert with (12, 0) sends just 12. The
  // first parameter is kept because ShowReward passes it to the listeners.
  request.Param.resize(ParamCountOf(type));
  if (!request.Param.empty()) m_firstParam = param1;
  return request;
}

bool AdDataMgr::ShowAd(AdType type, int param1, int param2, const Delegate<void()>& onRewarded) {
  if (GetADRemainCnt(type) < 1) {
    Tip(TextDefine::ID_LABEL_AD_TOMO_COMEW);
    return false;
  }
  const net::CSAdConfigEntry& config = *GetAdConfigDataEntry(type);
  const int now = TimeUtil::GetServerSeconds();
  // A type not started yet counts as started at 0. With an interval of 30 and a start at 1000,
  // second 1030 is still refused and 1031 passes.
  if (now - m_state.lastStartTimes[type] <= config.WatchInterval) {
    Tip(TextDefine::ID_LABEL_AD_REQ_OFEN);
    return false;
  }
  // The start is recorded before anything plays, since on a desktop OnSuccess runs inside this
  // very call.
  m_state.lastStartTimes[type] = now;
  m_state.onRewarded[type] = onRewarded;
  m_lastStartedType = type;
  Tell(net::CSWatchAdLogReq{.AdType = static_cast<int32_t>(type)});
  ICommUI::ShowWaitUI(WaitIds::kAdvert);

  const std::string ticket = TicketText({type, param1, param2});
  // Builds the message that a host would send, so a desktop goes through the same parsing and
  // request as a real film.
  if (QorPlatform::IsPcOrEditorPlatform()) {
    JsonValue watched;
    watched.Set("ret", "0");
    watched.Set("msg", ticket);
    OnSuccess(watched.Dump());
    return true;
  }
  // In the home area the host gets the configured text and not the ticket, so the parameters go to
  // the server beforehand.
  if (IsHomeArea()) Ask(RequestFor<net::CSAdSaveParamReq>(type, param1, param2));
  DQorAdLib::ShowVideoAd(IsHomeArea() ? GetADParam(config) : ticket);
  ReportMilestone("ADClick");
  return true;
}

void AdDataMgr::OnSuccess(const std::string& message) {
  ICommUI::FinWaitUI(WaitIds::kAdvert);
  const std::optional<AdvertTicket> ticket = TicketIn(message);
  if (!ticket || !DoesClientAskForReward()) return;
  // A lost request ends in TurnOffAdNotify, so that whoever waits for the outcome still hears of
  // it.
  Ask(RequestFor<net::CSWatchAdRewardReq>(ticket->type, ticket->param1, ticket->param2), {},
      {.onLost = [type = ticket->type] { IADLogic::TurnOffAdNotify(type); }, .tip = ShowTip::No});
  ReportMilestone("ADView");
}

void AdDataMgr::OnTurnOff(const std::string& message) {
  ICommUI::FinWaitUI(WaitIds::kAdvert);
  if (const std::optional<AdvertTicket> ticket = TicketIn(message)) IADLogic::TurnOffAdNotify(ticket->type);
}

void AdDataMgr::OnError(int errCode, const std::string& error) {
  ICommUI::FinWaitUI(WaitIds::kAdvert);
  Tip(TextDefine::ID_LABEL_PLAY_VIDEO_AD_FAILED, error);
  // An error brings no ticket with it, so the type that was started last is used.
  IADLogic::TurnOffAdNotify(m_lastStartedType);
  // Positive codes end with the tip; zero and negative ones, such as -1, are also reported with
  // the call stack.
  if (errCode > 0) return;
  DCrashTrace::ReportException("play ad failed", Format("code:{0},msg:{1}", errCode, error), CallStack().ToString());
}

void AdDataMgr::ShowReward(const net::CSWatchAdRewardRes& reward) {
  const auto type = static_cast<AdType>(reward.AdType);
  switch (type) {
    case AdType::AD_TYPE_DEATH: Tip(TextDefine::ID_LABEL_AD_RELIVE_SUCC); break;
    case AdType::AD_TYPE_STMA:
    case AdType::AD_TYPE_GOLD:
    case AdType::AD_TYPE_SAODANG:
    case AdType::AD_TYPE_BOX: Tip(TextDefine::ID_LABEL_AD_WATCH_SUCC); break;
    default: break;
  }
  if (!reward.BootyList.AwardItem.empty()) ICommUI::ShowGetRewardUI(reward.BootyList, /*bShowExp=*/false);
  if (type == AdType::AD_TYPE_LEVEL_UP_SKILL || type == AdType::AD_TYPE_OPEN_BOX_SKILL) {
    IADLogic::AdWatchLevelUpSkillNotify(reward.EventData);
  }
  IADLogic::AdWatchNotify(type, m_firstParam);
  // The callback is taken out before it runs. It can't run twice, and if it starts another advert
  // of this type, the callback registered by that start is not wiped.
  std::exchange(m_state.onRewarded[type], {})();
}

}  // namespace TzGame
