/*
 * Tracks the state and the rewards of the share, thumb-up and invite tasks from two sources. The
 * server pushes the configuration and, outside the TW area, the states; the SDK reports through a
 * JSON message what the player has done. ReadReport stores each reported state and passes finished
 * tasks on to the server. Both ways end in m_state and then in a refresh event, on which the
 * window reads the lists again.
 */
#include "GameLogic/social/invite/FBActNetMgr.h"

#include <algorithm>

#include "GameBase/BaseConfigInfo.h"
#include "GameBase/services/DCrashTrace.h"
#include "GameBase/services/SDKCallback.h"
#include "GameLogic/app/DLogger.h"
#include "GameLogic/events/ICommUI.h"
#include "GameLogic/events/IWeChatShareActUI.h"
#include "GameLogic/net/Ask.h"
#include "GameProto/net/AccountActivityMessages.h"
#include "QorProtoBase/Find.h"
#include "QorProtoBase/GameError.h"
#include "QorProtoBase/Json.h"
#include "QorProtoBase/Text.h"

namespace TzGame {
namespace {

using net::FBActOp;
using net::FBActStatus;
using net::FBActType;

struct ReportedTask {
  FBActType type;
  const char* typeKey;
  const char* statusKey;
  // Whether the server hears of it as soon as it is done.
  bool isReported;
};

// Gives for each task the JSON keys of its type and status. Invitations are stored and shown, but
// ReadReport doesn't send them on to the server.
constexpr ReportedTask kReportedTasks[] = {{FBActType::Share, "ShareType", "ShareStatus", true},
                                           {FBActType::ThumbUp, "ThumbUpType", "ThumbUpStatus", true},
                                           {FBActType::Invite, "InvitedType", "InvitedStatus", false}};

}  // namespace

void FBActNetMgr::Init() {
  OnPush<net::CSQRCodeCfg>([this](const auto& push) { m_state.showsQr = push.IsShow == 1; });
  OnPush<net::CSShareActConfig>(Bind<&FBActNetMgr::TakeConfig>(this));
  OnPush<net::CSFbActData>([this](const auto& push) {
    // There the SDK alone knows.
    if (BaseConfigInfo::LocalAreaType == LocalAreaType::TW) return;
    // Replaces the whole list, so a state of the invite task from an earlier SDK report is gone
    // until the next report.
    m_state.beans = {{FBActType::Share, static_cast<FBActStatus>(push.ShareState)},
                     {FBActType::ThumbUp, static_cast<FBActStatus>(push.DianZanState)}};
    IWeChatShareActUI::RefreshWeChatShareActUI();
  });
  // A refusal may come with rewards too.
  OnPush<net::CSFbActOpRes>([](const auto& answer) { ICommUI::ShowGetRewardUI(answer.Booty, /*bShowExp=*/false); });
  SDKCallback::FBShareAndThumbUpAction += Bind<&FBActNetMgr::OnFBShareAndThumbUpAction>(this);
}

void FBActNetMgr::TakeConfig(const net::CSShareActConfig& config) {
  m_state.isOpen = config.IsOpen == 1;
  m_state.awards = {{FBActType::Share, config.ShareBooty},
                    {FBActType::ThumbUp, config.DianZanBooty},
                    {FBActType::Invite, config.InviteBooty}};
  IWeChatShareActUI::RefreshWeChatShareActUI();
}

void FBActNetMgr::ReqFBActStatus(FBActType type, FBActOp op) {
  Ask(net::CSFbActOpReq{static_cast<uint8_t>(type), static_cast<uint8_t>(op)});
}

// A malformed report must not escape into the SDK's callback, so it is logged and reported
// instead. The refresh comes after the catch because tasks read before the error keep their new
// status.
void FBActNetMgr::OnFBShareAndThumbUpAction(const std::string& message) {
  try {
    const std::optional<JsonValue> report = JsonValue::Parse(message);
    if (!report) throw GameError("it is no JSON");
    ReadReport(*report);
  } catch (const GameError& error) {
    DLogger::Warning("解析从SDK服务器获取的活动数据:{0} {1}", message, error.what());
    DCrashTrace::ReportException("UpdateFBActData", message, error.what());
  }
  IWeChatShareActUI::RefreshWeChatShareActUI();
}

// A task whose type or status is null is passed over, so a report may cover just some of them. The
// type is only checked for being a number; the key decides which task is meant. With "x" as
// ShareType the reading stops with "ShareType is no number", and the later tasks are not read.
void FBActNetMgr::ReadReport(const JsonValue& report) {
  for (const ReportedTask& task : kReportedTasks) {
    const JsonValue& type = report[task.typeKey];
    const JsonValue& status = report[task.statusKey];
    if (type.IsNull() || status.IsNull()) continue;
    if (!ParseNumber<int>(type.Text()) || !status.IsInteger())
      throw GameError(std::string(task.typeKey) + " is no number");
    SetStatus(task.type, static_cast<FBActStatus>(status.AsInt()));
    // Only a task that is done but not yet rewarded is reported; an unfinished or collected one
    // gives the server nothing to do.
    if (task.isReported && status.AsInt() == static_cast<int>(FBActStatus::UnCollected)) {
      ReqFBActStatus(task.type, FBActOp::Done);
    }
  }
}

void FBActNetMgr::SetStatus(FBActType type, FBActStatus status) {
  FindOrAdd(m_state.beans, &FBActBean::Type, type).Status = status;
}

net::CSBootyAwardList FBActNetMgr::GetFBActAwardListByType(FBActType type) const {
  return ValueOr(m_state.awards, type, net::CSBootyAwardList());
}

// Relies on the order of FBActStatus: whatever lies below HaveCollected lights the note. Without
// an entry for sharing it stays dark.
bool FBActNetMgr::HaveRedNode() const {
  return std::ranges::any_of(m_state.beans, [](const FBActBean& bean) {
    return bean.Type == FBActType::Share && bean.Status < FBActStatus::HaveCollected;
  });
}

}  // namespace TzGame
